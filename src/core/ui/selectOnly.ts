interface Selectable {
  selected: boolean;
}

/** Selects one of several numbered buttons, such as tabs, and deselects all others. */
export function selectOnly(buttons: { entries(): Iterable<readonly [number, Selectable | undefined]> }, chosen: number): void {
  for (const [n, button] of buttons.entries()) if (button) button.selected = n === chosen;
}
