import { onReset } from './reset';

export type LogLevel = 'debug' | 'info' | 'warn' | 'error';

/** Where log lines go. The client's log facility takes the place of the console sink at start-up. */
export type LogSink = (level: LogLevel, text: string) => void;

const consoleSink: LogSink = (level, text) => console[level](text);

let sink: LogSink = consoleSink;

export function setLogSink(next: LogSink): void {
  sink = next;
}

onReset(() => {
  sink = consoleSink;
});

/** Writes one line to the log. It should say what went wrong, where, and what is used instead. Never throws. */
export function report(level: LogLevel, text: string): void {
  try {
    sink(level, text);
  } catch {
    // A failure of the log must not stop the code that reports.
  }
}

/** Writes an error with the place where it happened. `what` was running then. */
export function reportFailure(what: string, error: unknown): void {
  report('error', `${what}: ${error instanceof Error ? (error.stack ?? error.message) : String(error)}`);
}
