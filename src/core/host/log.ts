import { type LogLevel, report, setLogSink } from '#platform/log';
import { onReset } from '#platform/reset';
import { hostThatCan } from './MiniGameApi';
import { page } from './page';

/** Shows a message that the player must see. `closed` is called with whether he has confirmed it. */
export type AlertBox = (text: string, closed: (confirmed: boolean) => void) => void;

const pageAlert: AlertBox = (text, closed) => {
  const { alert } = globalThis as { alert?(text: string): void };
  const miniGame = hostThatCan('showModal');
  if (miniGame?.showModal) miniGame.showModal({ title: '', content: text, success: ({ confirm }) => closed(!!confirm) });
  else if (alert) {
    alert(text);
    closed(true);
  }
};

let alertBox = pageAlert;

/** Replaces the host's own message box. */
export function setAlertBox(box: AlertBox): void {
  alertBox = box;
}

/**
 * Writes a line to the console. If errors are reported, error lines are also sent to the page's reporter, which skips repetitions and has a
 * limit.
 */
function sink(level: LogLevel, text: string): void {
  console[level](text);
  if (level === 'error' && page.ZXGGameCfg.errorLogFlag) page.ZXError({ message: text });
}

function install(): void {
  setLogSink(sink);
  alertBox = pageAlert;
}

install();
onReset(install);

function describe(what: unknown): string {
  try {
    if (typeof what === 'string') return what;
    if (what instanceof Error) return what.stack ?? String(what);
    return typeof what === 'object' && what !== null ? JSON.stringify(what) : String(what);
  } catch {
    return Object.prototype.toString.call(what);
  }
}

const line = (level: LogLevel, what: unknown[]) => report(level, what.map(describe).join(' '));

/** The client's log. Its functions never throw, whatever their arguments are. */
export const log = {
  Print: (...what: unknown[]): void => line('info', what),
  PrintError: (...what: unknown[]): void => line('error', what),
  Debug: (...what: unknown[]): void => line('debug', what),
  warn: (...what: unknown[]): void => line('warn', what),
  error: (...what: unknown[]): void => line('error', what),

  /** Begins a collapsed group. It contains all lines until `GroupEnd`. */
  GroupClp: (title: string): void => console.groupCollapsed?.(title),
  GroupEnd: (): void => console.groupEnd?.(),

  /** Logs an error that the developers must know about. */
  SendError: (text: string): void => line('error', [text]),

  /** Shows an important message to the player. One of the callbacks runs when it is closed. With `forDevelopers` it is only logged. */
  Alert(text: unknown, forDevelopers = false, confirmed?: () => void, refused?: () => void): void {
    line(forDevelopers ? 'error' : 'warn', [text]);
    if (forDevelopers) return;
    try {
      alertBox(describe(text), (yes) => (yes ? confirmed : (refused ?? confirmed))?.());
    } catch (error) {
      line('error', [error]);
    }
  },
};
