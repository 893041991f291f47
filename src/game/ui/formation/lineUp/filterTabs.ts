import type { ToggleButton } from '#platform/ui/controls/ToggleButton';

/** Of numbered tabs, the one with this number is in and all others are out. */
export function selectTab(tabs: { entries(): [number, ToggleButton][] }, chosen: number): void {
  for (const [n, tab] of tabs.entries()) tab.selected = n === chosen;
}
