import type { Page } from '../Page';

/** An element with the members that the boot script and the channel adapter use. */
export class FakeElement {
  id = '';
  src = '';
  async = true;
  integrity = '';
  crossOrigin: string | null = null;
  charset = '';
  hidden = false;
  textContent = '';
  offsetWidth = 720;
  offsetHeight = 1280;
  style: Record<string, string> = {};
  parent?: FakeElement;
  readonly children: FakeElement[] = [];
  onload: (() => void) | null = null;
  onerror: (() => void) | null = null;
  readonly ownerDocument: FakeDocument;

  constructor(
    readonly tag: string,
    document: FakeDocument,
  ) {
    this.ownerDocument = document;
  }

  get firstChild(): FakeElement | null {
    return this.children[0] ?? null;
  }

  appendChild(child: FakeElement): FakeElement {
    return this.insertBefore(child, null);
  }

  insertBefore(child: FakeElement, next: FakeElement | null): FakeElement {
    this.children.splice(next ? this.children.indexOf(next) : this.children.length, 0, child);
    child.parent = this;
    return child;
  }

  remove(): void {
    this.parent?.children.splice(this.parent.children.indexOf(this), 1);
    this.parent = undefined;
  }

  getContext(kind: string): object | null {
    return kind === '2d' || this.ownerDocument.hasWebGL ? {} : null;
  }
}

class FakeDocument {
  hasWebGL = true;
  currentScript: FakeElement | null = null;
  readonly documentElement = { clientWidth: 0, clientHeight: 0 };
  readonly implementation = { createHTMLDocument: () => ({ adoptNode: (element: FakeElement) => element.remove() }) };
  readonly body: FakeElement = new FakeElement('body', this);

  createElement(tag: string): FakeElement {
    return new FakeElement(tag, this);
  }

  getElementById(id: string): FakeElement | null {
    return this.body.children.find((child) => child.id === id) ?? null;
  }

  addById(id: string): FakeElement {
    const element = this.createElement('div');
    element.id = id;
    return this.body.appendChild(element);
  }
}

/** A request that the test answers. */
export class FakeRequest {
  method = '';
  address = '';
  body = '';
  status = 0;
  responseText = '';
  responseURL = '';
  readonly headers: Record<string, string> = {};
  onload: (() => void) | null = null;
  onerror: (() => void) | null = null;

  open(method: string, address: string): void {
    this.method = method;
    this.address = address;
  }

  setRequestHeader(name: string, value: string): void {
    this.headers[name] = value;
  }

  send(body: string): void {
    this.body = body;
  }

  answer(text: string, status = 200, from = this.address): void {
    this.status = status;
    this.responseText = text;
    this.responseURL = from;
    this.onload?.();
  }

  fail(): void {
    this.onerror?.();
  }

  /** The undecoded fields of a form body. */
  get form(): Record<string, string> {
    return Object.fromEntries(this.body.split('&').map((pair) => [pair.slice(0, pair.indexOf('=')), pair.slice(pair.indexOf('=') + 1)]));
  }
}

/** A page without a browser. The test controls requests, scripts and timers. */
export class FakePage {
  readonly requests: FakeRequest[] = [];
  readonly document = new FakeDocument();
  readonly location: { href: string; protocol: string };
  readonly navigator = { userAgent: 'Desktop' };
  readonly store = new Map<string, string>();
  readonly localStorage = {
    getItem: (key: string) => this.store.get(key) ?? null,
    setItem: (key: string, value: string) => void this.store.set(key, value),
  };
  readonly alerts: string[] = [];
  innerWidth = 360;
  innerHeight = 800;
  devicePixelRatio = 2;
  readonly XMLHttpRequest: new () => FakeRequest;
  private readonly listeners = new Map<string, Set<(event: unknown) => void>>();
  private readonly intervals = new Map<number, () => void>();
  private readonly timeouts: (() => void)[] = [];

  constructor(address = 'http://game.test/index.html') {
    this.location = { href: address, protocol: `${address.split(':')[0]}:` };
    const { requests } = this;
    this.XMLHttpRequest = class extends FakeRequest {
      constructor() {
        super();
        requests.push(this);
      }
    };
  }

  /** The script elements that are not loaded yet. */
  get scripts(): FakeElement[] {
    return this.document.body.children.filter((child) => child.tag === 'script');
  }

  readonly alert = (text: string): void => void this.alerts.push(text);

  readonly setInterval = (run: () => void): number => {
    this.intervals.set(this.intervals.size + 1, run);
    return this.intervals.size;
  };

  readonly clearInterval = (id: number): void => void this.intervals.delete(id);

  readonly setTimeout = (run: () => void): number => this.timeouts.push(run);

  /** Runs all pending time-outs. */
  timeOut(): void {
    for (const run of this.timeouts.splice(0)) run();
  }

  tick(times = 1): void {
    for (let i = 0; i < times; i++) for (const run of this.intervals.values()) run();
  }

  addEventListener(type: string, listener: (event: unknown) => void): void {
    this.listeners.set(type, (this.listeners.get(type) ?? new Set()).add(listener));
  }

  removeEventListener(type: string, listener: (event: unknown) => void): void {
    this.listeners.get(type)?.delete(listener);
  }

  raise(type: string, event: unknown = {}): void {
    for (const listener of this.listeners.get(type) ?? []) listener(event);
  }

  /** The page with the type that the tested code expects. */
  get asPage(): Page {
    return this as unknown as Page;
  }
}
