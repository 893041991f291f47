import { onReset } from '#platform/reset';
import { log } from './log';

const operations = new Map<string, () => void>();

onReset(() => operations.clear());

/** Registers an operation that the phone shell can call by its name. */
export function registerShellOperation(name: string, run: () => void): void {
  operations.set(name, run);
}

/** Called by the shell. The text is only the name of an operation and never runs as code. Unknown names do nothing. */
export function evalJS(text: string): void {
  try {
    operations.get(text)?.();
  } catch (error) {
    log.error(error);
  }
}
