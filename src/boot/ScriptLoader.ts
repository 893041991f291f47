import type { BootContext } from './Page';

type Done = (ok: boolean) => void;

/** Above this many failures a loader gives up. */
const MAX_FAILURES = 10;
/** At this one it turns to the second address. */
const SECOND_ADDRESS_AT = 5;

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
    if (address) this.attempt({ address, original: address, second, crossOrigin }, done);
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
    this.run(script, (ok) => {
      if (ok) return done(true);
      this.failCont++;
      if (this.failCont > MAX_FAILURES) return done(false);
      const { second } = script;
      if (this.failCont === SECOND_ADDRESS_AT && second) this.attempt({ ...script, address: second, original: second }, done);
      // A changed address gets past whatever cache has kept the bad answer.
      else this.attempt({ ...script, address: `${script.address}${script.address.includes('?') ? '' : '?'}1` }, done);
    });
  }

  private run(script: Attempt, done: Done): void {
    const { page, record } = this.context;
    const digest = record.digests?.[script.original];
    if (page.zxRunScript) page.zxRunScript(script.address, done);
    else if (page.document && digest) this.addElement(page.document, script, digest, done);
    else {
      if (script.address === script.original) console.error(`no digest for ${script.original}`);
      done(false);
    }
  }

  private addElement(document: Document, { address, crossOrigin }: Attempt, digest: string, done: Done): void {
    const element = document.createElement('script');
    element.src = address;
    element.async = false;
    element.integrity = `sha256-${digest}`;
    // Browsers check the digest of a script from another host only when it was asked for in this mode.
    element.crossOrigin = crossOrigin ?? 'anonymous';
    const end = (ok: boolean) => {
      element.onload = element.onerror = null;
      element.remove();
      done(ok);
    };
    element.onload = () => end(!this.context.modules.hasFailed(element));
    element.onerror = () => end(false);
    document.body.appendChild(element);
  }
}

interface Attempt {
  address: string;
  /** Without the marks of earlier attempts: the digest is kept under it. */
  original: string;
  second?: string;
  crossOrigin?: string;
}
