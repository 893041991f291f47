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

/** One line a fact: what went wrong, where, and what stands in for it. Never throws. */
export function report(level: LogLevel, text: string): void {
  try {
    sink(level, text);
  } catch {
    // A log that fails must not take down what it reports on.
  }
}
