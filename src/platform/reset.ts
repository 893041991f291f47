/** Functions that reset the state of modules, so that each test starts with a new game. */
const resets: (() => void)[] = [];

/** Registers a function that restores the state that a module had when it was loaded. */
export function onReset(reset: () => void): void {
  resets.push(reset);
}

export function resetAll(): void {
  for (const reset of resets) reset();
}
