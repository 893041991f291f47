import type { BootContext } from './Page';
import type { ZXIndexCore } from './ZXIndexCore';

const WINDOW_MS = 3_600_000;
const REPORTS_A_WINDOW = 60;

/** The page's error event, or anything that looks like one. */
interface ErrorLike {
  filename?: string;
  message?: string;
  error?: { stack?: string } | null;
  [name: string]: unknown;
}

/** Sends uncaught errors to the error log. Each text is sent once, and there is a limit for each hour. */
export class ZXErrorEvtLog {
  private logTS = Date.now();
  private logT = 0;
  private readonly errorC = new Set<string>();

  constructor(
    private readonly context: BootContext,
    private readonly core: ZXIndexCore,
  ) {}

  /** Reports an error. This never throws, because error handlers call it. */
  ZXError(event: unknown): void {
    try {
      const { sdkType, pubVer, errorLogFlag, deploy } = this.context.record;
      const text = `${sdkType} ${pubVer} ${describe(event as ErrorLike)}`;
      if (!deploy?.logHost || !this.zxCheckLogT(text)) return;
      this.core.zxHttpPost(`${deploy.logHost}/log/log.php`, `data=${encode(text)}&flag=${encode(errorLogFlag)}`);
    } catch {
      // Errors of the reporter are ignored, because they would hide the original error.
    }
  }

  /** Whether this text may be sent. A text above the limit can still be sent in a later period. */
  private zxCheckLogT(text: string): boolean {
    if (this.errorC.has(text)) return false;
    if (this.logT >= REPORTS_A_WINDOW) {
      if (Date.now() - this.logTS < WINDOW_MS) return false;
      this.logTS = Date.now();
      this.logT = 0;
    }
    this.logT++;
    this.errorC.add(text);
    return true;
  }
}

function describe(event: ErrorLike): string {
  const told = `msg: ${event.message} stack: ${event.error?.stack ?? 'null'}`;
  if (event.filename) return `index filename: ${encode(event.filename)} ${told}`;
  let text = `index Obj ${event} ${told}`;
  // Inherited properties are included, because the important ones of an event are on its prototype.
  for (const name in event) {
    const value = event[name];
    if (name === 'timeStamp' || typeof value === 'function') continue;
    const source = name === 'srcElement' && (value as { src?: string } | null)?.src;
    text += source ? ` ${name}: ${value}(${encode(source)})` : ` ${name}: ${encode(value)}`;
  }
  return text;
}

/** Encodes a text. Incomplete surrogate pairs, for example at the end of a cut text, are replaced because they cannot be encoded. */
function encode(value: unknown): string {
  return encodeURIComponent(
    String(value).replace(/[\ud800-\udbff][\udc00-\udfff]|[\ud800-\udfff]/g, (unit) => (unit[1] ? unit : '\ufffd')),
  );
}
