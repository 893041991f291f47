interface Selectable {
  selected: boolean;
}

/** Tabs and options: of these numbered buttons only the chosen one is selected. */
export function selectOnly(buttons: { entries(): Iterable<readonly [number, Selectable | undefined]> }, chosen: number): void {
  for (const [n, button] of buttons.entries()) if (button) button.selected = n === chosen;
}
