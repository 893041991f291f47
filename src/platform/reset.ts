/** Everything that keeps state for the whole run registers here how to forget it, so that each test starts with a fresh game. */
const resets: (() => void)[] = [];

/** Registers what puts a module's state back to how it was when the module had just loaded. */
export function onReset(reset: () => void): void {
  resets.push(reset);
}

export function resetAll(): void {
  for (const reset of resets) reset();
}
