import { onReset } from '#platform/reset';
import { log } from './log';

const operations = new Map<string, () => void>();

onReset(() => operations.clear());

/** Lets the phone shell ask for an operation by this name. */
export function registerShellOperation(name: string, run: () => void): void {
  operations.set(name, run);
}

/** What the shell calls. The text only names an operation and is never run as code; one that names none does nothing. */
export function evalJS(text: string): void {
  try {
    operations.get(text)?.();
  } catch (error) {
    log.error(error);
  }
}
