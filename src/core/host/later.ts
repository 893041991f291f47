import { report } from '#platform/log';
import { onReset } from '#platform/reset';

const told = new Set<string>();

/** Stands in the body of an operation that others call already and that is still to be written. Says so once, does nothing. */
export function later(operation: string): void {
  if (told.has(operation)) return;
  told.add(operation);
  report('debug', `not there yet: ${operation}`);
}

onReset(() => told.clear());
