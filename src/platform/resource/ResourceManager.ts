import { EventDispatcher } from '../events/EventDispatcher';
import { report } from '../log';
import { onReset } from '../reset';
import { guarded } from '../time/Ticker';
import { readManifest } from './manifest';
import { type Processor, standardProcessors } from './processors';
import { ResourceError } from './ResourceError';
import { isAbsoluteAddress, type ResourceItem, typeOfAddress } from './ResourceItem';
import { ResourceLoader } from './ResourceLoader';

export const ResourceEvents = {
  /** Sent when an item has failed for the last time. `data` is the item. */
  ITEM_LOAD_ERROR: 'itemLoadError',
} as const;

/** Receives the resource, or undefined if it cannot be loaded, and the requested key. */
export type ResourceCallback = (resource: unknown, key: string) => void;

/** Is told the progress of a group: how many of its items are loaded, how many there are, and which one came last. */
export interface GroupReporter {
  onProgress(loaded: number, total: number, item: ResourceItem): void;
}

/** Knows which file of the released version belongs to an address. */
export interface VersionController {
  getVirtualUrl(url: string): string;
}

/** The priority of resources that are to be shown now. It is higher than that of any group. */
const WANTED_NOW = 10_000;

/** Whether a name looks like a key, which is a file name with an underscore in place of the dot. */
const looksLikeKey = (name: string): boolean => /^[^./:]*_[^./:]+$/.test(name);

/**
 * Loads and keeps the client's resources by key: pictures, sheets, texts, sounds and tables.
 *
 * ```ts
 * await resources.loadManifest('resource/loader.json', 'resource/');
 * await resources.loadGroup('preload', 100, progressBar);
 * icon.texture = resources.get('item_5_png', Texture);
 * resources.load('skillimg_12_png', this.onPicture, this);
 * ```
 *
 * A key is the name of an item, or of something inside an item, such as a frame of a sheet or a table of an archive.
 */
export class ResourceManager extends EventDispatcher {
  readonly loader = new ResourceLoader(this);
  versions?: VersionController;

  private readonly items = new Map<string, ResourceItem>();
  private readonly groups = new Map<string, string[]>();
  /** The item that contains the resource of a sub-key. */
  private readonly parents = new Map<string, string>();
  private readonly loaded = new Map<string, unknown>();
  /** Unknown keys that were requested, and that have been logged. */
  private readonly unknown = new Set<string>();
  private readonly waiting = new Map<string, (() => void)[]>();
  private readonly reading = new Map<string, Promise<unknown>>();
  private readonly processors = new Map<string, Processor>(Object.entries(standardProcessors));

  // ---- what there is

  /** Loads a manifest and adds its items. Returns false if it cannot be loaded. */
  async loadManifest(url: string, root = ''): Promise<boolean> {
    const document = await new Promise((resolve) => this.loadByUrl(url, resolve, undefined, 'json'));
    if (!this.destroy(url)) return false;
    this.addManifest(document, root, url);
    return true;
  }

  addManifest(document: unknown, root = '', from = 'manifest'): void {
    const manifest = readManifest(document, root, from);
    for (const item of manifest.items) this.addItem(item);
    for (const [key, name] of manifest.subkeys) this.parents.set(key, name);
    for (const [name, keys] of manifest.groups) this.groups.set(name, keys);
  }

  /** Adds an item. An item that is already loaded is not replaced until it is destroyed. */
  addItem(item: ResourceItem): void {
    if (!this.loaded.has(item.name)) this.items.set(item.name, item);
  }

  addSubkey(key: string, item: ResourceItem): void {
    this.parents.set(key, item.name);
  }

  /** Whether the key is known, loaded or not. */
  has(key: string): boolean {
    return this.items.has(key) || this.parents.has(key);
  }

  /** The item with this key, or the one that contains the key's resource. */
  item(key: string): ResourceItem | undefined {
    return this.items.get(key) ?? this.items.get(this.parents.get(key) ?? '');
  }

  /** Creates a group, or replaces one with the same name. */
  createGroup(name: string, keys: readonly string[]): void {
    this.groups.set(name, [...keys]);
  }

  hasGroup(name: string): boolean {
    return this.groups.has(name);
  }

  groupNames(): string[] {
    return [...this.groups.keys()];
  }

  /** The items of a group, each once. */
  group(name: string): ResourceItem[] {
    const items = (this.groups.get(name) ?? []).map((key) => this.item(key));
    return [...new Set(items)].filter((item) => item !== undefined);
  }

  // ---- what is loaded

  /** A loaded resource. Returns undefined if it isn't loaded, or is no instance of `type`. */
  get(key: string): unknown;
  get<T>(key: string, type: new (...args: never[]) => T): T | undefined;
  get(key: string, type?: new (...args: never[]) => unknown): unknown {
    const resource = this.loaded.get(key) ?? this.partOf(key);
    return !type || resource instanceof type ? resource : undefined;
  }

  private partOf(key: string): unknown {
    const item = this.items.get(this.parents.get(key) ?? '');
    return item && this.processors.get(item.type)?.part?.(item, this.loaded.get(item.name), key);
  }

  isGroupLoaded(name: string): boolean {
    return this.groups.has(name) && this.group(name).every((item) => this.loaded.has(item.name));
  }

  /** Adds a finished resource, which came with another one or was made by code. */
  put(item: ResourceItem, resource: unknown): void {
    this.items.set(item.name, item);
    this.loaded.set(item.name, resource);
  }

  /** Removes a loaded resource, by the key or address by which it was loaded. Removes everything that came with it, too. */
  destroy(key: string): boolean {
    if (!this.loaded.has(key)) return false;
    const resource = this.loaded.get(key);
    const item = this.items.get(key);
    this.loaded.delete(key);
    if (!item) return true;
    if (item.extra === 1) this.items.delete(key);
    guarded(`resource ${key}`, () => this.processors.get(item.type)?.remove?.(item, resource, this));
    return true;
  }

  // ---- loading

  /**
   * Loads a resource and calls `done` once: immediately if the resource is loaded or the key is unknown, otherwise when the load has ended.
   */
  load(key: string, done: ResourceCallback, owner?: unknown, priority = WANTED_NOW): void {
    const answer = () => done.call(owner, this.get(key), key);
    const item = this.item(key);
    if (!item || this.loaded.has(item.name)) answer();
    else this.request([item], priority, answer);
  }

  /** Loads a file by its address, or the one that brings it along. By default the file's ending decides the type. */
  loadByUrl(url: string, done: ResourceCallback, owner?: unknown, type = typeOfAddress(url), priority = WANTED_NOW): void {
    if (looksLikeKey(url) && !this.has(url)) this.tellUnknown(url);
    else if (!this.has(url)) this.addItem({ name: url, url, root: '', type, extra: 1 });
    this.load(url, done, owner, priority);
  }

  /**
   * Logs an unknown key. Requesting it from a server would be useless, and the old picture would stay on the screen until all tries had
   * failed.
   */
  private tellUnknown(key: string): void {
    if (!this.unknown.has(key)) report('error', `resource ${key}: no manifest knows it`);
    this.unknown.add(key);
  }

  /** Loads a group. Resolves when each item is loaded or given up, with true if all are loaded. Call it again to load the missing ones. */
  loadGroup(name: string, priority = 0, reporter?: GroupReporter): Promise<boolean> {
    const items = this.group(name);
    if (!this.groups.has(name)) report('error', `there is no resource group ${name}`);
    return new Promise((resolve) => {
      let loaded = 0;
      let open = items.length;
      if (!open) resolve(this.groups.has(name));
      const arrived = (item: ResourceItem) => {
        open--;
        if (this.loaded.has(item.name)) loaded++;
        if (!open) resolve(loaded === items.length);
        if (this.loaded.has(item.name)) reporter?.onProgress(loaded, items.length, item);
      };
      const missing = items.filter((item) => !this.loaded.has(item.name));
      for (const item of items) if (this.loaded.has(item.name)) guarded(`group ${name}`, () => arrived(item));
      this.request(missing, priority, arrived);
    });
  }

  /** Requests items that are not loaded. `arrived` is called once for each. */
  private request(items: readonly ResourceItem[], priority: number, arrived: (item: ResourceItem) => void): void {
    for (const item of items) {
      const waiting = this.waiting.get(item.name) ?? [];
      waiting.push(() => arrived(item));
      this.waiting.set(item.name, waiting);
    }
    this.loader.add(items, priority);
  }

  // ---- for the processors

  /** Sets the processor for a type of items, and replaces an earlier one. */
  useProcessor(type: string, processor: Processor): void {
    this.processors.set(type, processor);
  }

  /** Reads an item as another type, without keeping the result. Processors use this for the bytes of an archive or the text of a font. */
  readAs(item: ResourceItem, type: string): Promise<unknown> {
    return this.process(item, type);
  }

  /** Loads an item that belongs to another one, as a part of the other's load. */
  async loadPart(item: ResourceItem): Promise<unknown> {
    if (!this.loaded.has(item.name)) this.keep(item, await this.read(item));
    return this.loaded.get(item.name);
  }

  /** The real address of an item, or of another address, in the released version. */
  addressOf(item: ResourceItem | string): string {
    const url = typeof item === 'string' ? item : isAbsoluteAddress(item.url) ? item.url : item.root + item.url;
    return this.versions?.getVirtualUrl(url) ?? url;
  }

  // ---- for the loader

  /** Reads an item. Simultaneous requests for the same item share one reading. */
  read(item: ResourceItem): Promise<unknown> {
    let reading = this.reading.get(item.name);
    if (!reading) {
      reading = this.process(item, item.type).finally(() => this.reading.delete(item.name));
      this.reading.set(item.name, reading);
    }
    return reading;
  }

  private async process(item: ResourceItem, type: string): Promise<unknown> {
    const processor = this.processors.get(type);
    if (!processor) throw new ResourceError(item.url, `there is nothing that reads the type "${type}"`);
    return processor.load(item, this);
  }

  private keep(item: ResourceItem, resource: unknown): void {
    if (resource !== undefined && resource !== null && !this.loaded.has(item.name)) this.put(item, resource);
  }

  settled(item: ResourceItem, resource: unknown, error?: unknown): void {
    this.keep(item, resource);
    const waiting = this.waiting.get(item.name) ?? [];
    this.waiting.delete(item.name);
    // A failed address is forgotten, so that the callbacks below can request it again.
    if (item.extra === 1 && !this.loaded.has(item.name)) this.items.delete(item.name);
    if (error !== undefined) {
      report('error', `resource ${item.name}: ${error instanceof Error ? error.message : String(error)}`);
      guarded('resource error', () => this.emit(ResourceEvents.ITEM_LOAD_ERROR, item));
    }
    for (const answer of waiting) guarded(`resource ${item.name}`, answer);
  }

  /** Forgets everything, manifests included. */
  clear(): void {
    this.loader.clear();
    this.removeAllEventListeners();
    this.versions = undefined;
    for (const map of [this.items, this.groups, this.parents, this.loaded, this.unknown, this.waiting, this.reading, this.processors])
      map.clear();
    for (const [type, processor] of Object.entries(standardProcessors)) this.processors.set(type, processor);
  }
}

export const resources = new ResourceManager();

onReset(() => resources.clear());
