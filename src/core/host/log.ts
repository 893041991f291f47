import { type LogLevel, report, setLogSink } from '#platform/log';
import { onReset } from '#platform/reset';
import { hostThatCan } from './MiniGameApi';
import { page } from './page';

/** Shows a message that needs the player's eye; `closed` is told whether it was confirmed. */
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

/** Where errors are reported, error lines go there too. The page's reporter drops repeats and keeps to a limit. */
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

/** The client's log. None of its operations fails, whatever it is handed. */
export const log = {
  Print: (...what: unknown[]): void => line('info', what),
  PrintError: (...what: unknown[]): void => line('error', what),
  Debug: (...what: unknown[]): void => line('debug', what),
  warn: (...what: unknown[]): void => line('warn', what),
  error: (...what: unknown[]): void => line('error', what),

  /** What is written until `GroupEnd` stands under the title, which is closed at first. */
  GroupClp: (title: string): void => console.groupCollapsed?.(title),
  GroupEnd: (): void => console.groupEnd?.(),

  /** An error that its developers must hear of. */
  SendError: (text: string): void => line('error', [text]),

  /**
   * A message that must not be missed. With `forDevelopers` it is only written; else the player sees it,
   * and one of the callbacks runs when the message is closed.
   */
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
