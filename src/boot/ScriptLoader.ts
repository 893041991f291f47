import type { BootContext } from './Page';

type Done = (ok: boolean) => void;
type Outcome = 'loaded' | 'failed' | 'stalled';

/** Above this many failures a loader gives up. */
const MAX_FAILURES = 10;
/** After this many failures it turns to the second address. */
const SECOND_ADDRESS_AT = 5;
/** A script element tells nothing of its progress: one that has not ended by then has stalled, or is very slow. */
const STALL_MS = 30_000;
/** Nobody waits for eleven stalls: the first leads to the second address, and the third to the end. */
const FAILURES_PER_STALL = 5;

/**
 * The page's `loadLib`: loads scripts, with retries. No script runs whose digest is not the one that the configuration carries for its address.
 * Each user makes a loader of its own, since all failures of a loader count together:
 *
 * ```ts
 * new loadLib().loadScripts(main_jss, (ok) => …);
 * ```
 */
export class ScriptLoader {
  /** Failed attempts of all scripts loaded through this object. Never reset. */
  failCont = 0;

  constructor(private readonly context: BootContext) {}

  /** `done` is called once: with false when the loader has given up. */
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

  /** One after another, in this order. `progress` hears how many have loaded, after each but the last. */
  loadScripts(list: readonly string[] | undefined, done: Done, progress?: (loaded: number) => void): void {
    const next = (index: number) => {
      if (!list || index >= list.length) return done(true);
      if (index) progress?.(index);
      this.loadJS(list[index], undefined, (ok) => (ok ? next(index + 1) : done(false)), 'anonymous');
    };
    next(0);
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
      // A changed address gets past whatever cache has kept the bad answer.
      else this.attempt({ ...script, address: `${script.address}${script.address.includes('?') ? '' : '?'}1` }, done);
    });
  }

  private run(script: Attempt, tell: (outcome: Outcome) => void): void {
    const { page, record } = this.context;
    const digest = record.digests?.[script.original];
    if (page.zxRunScript) page.zxRunScript(script.address, (ok) => tell(ok ? 'loaded' : 'failed'));
    else if (page.document && digest) this.addElement(page.document, script, digest, tell);
    else {
      if (script.address === script.original) console.error(`no digest for ${script.original}`);
      tell('failed');
    }
  }

  /** An element that has stalled stays beside the next attempt, since it may only be slow: the first to arrive runs. */
  private addElement(
    document: Document,
    { address, crossOrigin, underWay }: Attempt,
    digest: string,
    tell: (outcome: Outcome) => void,
  ): void {
    const element = document.createElement('script');
    element.src = address;
    // Lists keep their order by waiting for each script. In the page's own order one loader would hold up the other.
    element.async = true;
    element.integrity = `sha256-${digest}`;
    // Browsers check the digest of a script from another host only when it was asked for in this mode.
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

/** A script that is only taken off the page still runs when it arrives; one that was moved to another document does not. */
function withdraw(element: HTMLScriptElement): void {
  element.onload = element.onerror = null;
  element.ownerDocument.implementation.createHTMLDocument('').adoptNode(element);
}

interface Attempt {
  address: string;
  /** Without the marks of earlier attempts: the digest is kept under it. */
  original: string;
  second?: string;
  crossOrigin?: string;
  /** The elements of all attempts at this script that have not ended. */
  underWay: Set<HTMLScriptElement>;
}
