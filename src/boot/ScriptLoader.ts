import type { BootContext } from './Page';

type Done = (ok: boolean) => void;
type Outcome = 'loaded' | 'failed' | 'stalled';

/** Above this many failures a loader gives up. */
const MAX_FAILURES = 10;
/** After this many failures a loader also uses the second address. */
const SECOND_ADDRESS_AT = 5;
/** A script that has not loaded within this time counts as stalled, because script elements do not report their progress. */
const STALL_MS = 30_000;
/** A stall counts as several failures. After the first one the loader uses the second address, and after the third one it gives up. */
const FAILURES_PER_STALL = 5;

/**
 * The page's `loadLib`. It loads scripts and retries after failures. A script only runs if its digest matches the one in the configuration.
 * Each user needs a new instance, because all failures of a loader are counted together:
 *
 * ```ts
 * new loadLib().loadScripts(main_jss, (ok) => …);
 * ```
 */
export class ScriptLoader {
  /** The number of failed attempts of all scripts of this loader. It is never reset. */
  failCont = 0;

  constructor(private readonly context: BootContext) {}

  /** Loads a script. `done` is called once, with false if the loader has given up. */
  loadJS(address: string, second: string | undefined, done: Done, crossOrigin?: string): void {
    const underWay = new Set<HTMLScriptElement>();
    const end = (ok: boolean) => {
      for (const element of underWay) withdraw(element);
      underWay.clear();
      done(ok);
    };
    if (address) this.attempt({ address, original: address, second, crossOrigin, underWay }, end);
    else done(true);
  }

  /** Loads scripts one after the other, in this order. `progress` gets the number of loaded scripts after each of them except the last. */
  loadScripts(list: readonly string[] | undefined, done: Done, progress?: (loaded: number) => void): void {
    const next = (index: number) => {
      if (!list || index >= list.length) return done(true);
      if (index) progress?.(index);
      this.loadJS(list[index], undefined, (ok) => (ok ? next(index + 1) : done(false)), 'anonymous');
    };
    next(0);
  }

  /** Lets the browser download scripts that will be loaded later. They don't run yet. */
  fetchAhead(list: readonly string[]): void {
    const { page, record } = this.context;
    for (const address of list) {
      const digest = record.digests?.[address];
      if (!page.document || page.zxRunScript || !digest) continue;
      const link = page.document.createElement('link');
      // Everything must be as in `addElement`, or the browser would download the script again.
      const settings = { rel: 'preload', as: 'script', integrity: `sha256-${digest}`, crossOrigin: 'anonymous', fetchPriority: 'low' };
      page.document.body.appendChild(Object.assign(link, settings, { href: address }));
    }
  }

  private attempt(script: Attempt, done: Done): void {
    this.run(script, (outcome) => {
      if (outcome === 'loaded') return done(true);
      const before = this.failCont;
      this.failCont += outcome === 'stalled' ? FAILURES_PER_STALL : 1;
      if (this.failCont > MAX_FAILURES) return done(false);
      const { second } = script;
      const turns = before < SECOND_ADDRESS_AT && this.failCont >= SECOND_ADDRESS_AT;
      if (turns && second) this.attempt({ ...script, address: second, original: second }, done);
      // The address is changed, so that no cache returns the same bad answer again.
      else this.attempt({ ...script, address: `${script.address}${script.address.includes('?') ? '' : '?'}1` }, done);
    });
  }

  private run(script: Attempt, tell: (outcome: Outcome) => void): void {
    const { page, record } = this.context;
    const digest = record.digests?.[script.original];
    if (page.zxRunScript) page.zxRunScript(script.original, (ok) => tell(ok ? 'loaded' : 'failed'));
    else if (page.document && digest) this.addElement(page.document, script, digest, tell);
    else {
      if (script.address === script.original) console.error(`no digest for ${script.original}`);
      tell('failed');
    }
  }

  /**
   * Adds a script element. A stalled element is not removed when the next attempt starts, because it may only be slow. The first one that
   * arrives runs.
   */
  private addElement(
    document: Document,
    { address, crossOrigin, underWay }: Attempt,
    digest: string,
    tell: (outcome: Outcome) => void,
  ): void {
    const element = document.createElement('script');
    element.src = address;
    // Lists are loaded in order by waiting for each script. With `async` false, different loaders would wait for each other.
    element.async = true;
    element.integrity = `sha256-${digest}`;
    // Browsers only check the digest of a script from another host in this mode.
    element.crossOrigin = crossOrigin ?? 'anonymous';
    let stalled = false;
    const end = (ok: boolean) => {
      withdraw(element);
      underWay.delete(element);
      if (ok || !stalled) tell(ok ? 'loaded' : 'failed');
    };
    element.onload = () => end(!this.context.modules.hasFailed(element));
    element.onerror = () => end(false);
    underWay.add(element);
    document.body.appendChild(element);
    this.context.page.setTimeout?.(() => {
      stalled = underWay.has(element);
      if (stalled) tell('stalled');
    }, STALL_MS);
  }
}

/** Cancels a script by moving it to another document. If it was only removed from the page, it would still run. */
function withdraw(element: HTMLScriptElement): void {
  element.onload = element.onerror = null;
  element.ownerDocument.implementation.createHTMLDocument('').adoptNode(element);
}

interface Attempt {
  address: string;
  /** The address without the marks of earlier attempts. The digests are stored under it. */
  original: string;
  second?: string;
  crossOrigin?: string;
  /** The elements of all unfinished attempts to load this script. */
  underWay: Set<HTMLScriptElement>;
}
