import type { ToggleButton } from '#platform/ui/controls/ToggleButton';

/** Selects one of several numbered tabs. */
export function selectTab(tabs: { entries(): [number, ToggleButton][] }, chosen: number): void {
  for (const [n, tab] of tabs.entries()) tab.selected = n === chosen;
}
