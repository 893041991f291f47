import type { Numbered } from '#core/ui/parts';
import type { ToggleButton } from '#platform/ui/controls/ToggleButton';

/** Filters that are no camp: everybody, and light and dark together. */
export const ALL_CAMPS = 0;
export const LIGHT_AND_DARK = 7;
const UNDER_LIGHT_AND_DARK = [5, 6];

export function passesCampFilter(filter: number, camp: number): boolean {
  return filter === ALL_CAMPS || filter === camp || (filter === LIGHT_AND_DARK && UNDER_LIGHT_AND_DARK.includes(camp));
}

/**
 * A row of buttons that filter by camp; a skin gets them from `t:CampBar`.
 *
 * ```ts
 * private readonly camps = new CampBar([0, 1, 2, 3, 4, 7, 8], () => this.OnUpdateUI());
 *
 * this.tap(ui.btnCamp, (n) => this.camps.choose(n)); // OnCreateWindow
 * this.camps.show(ui.btnCamp); // OnUpdateUI
 * ```
 */
export class CampBar {
  /** The number of the chosen button. */
  index = 0;

  /** `camps`: button number → camp. `onTap` must redraw the bar even if nothing has changed, since a tap toggles the button. */
  constructor(
    public camps: Readonly<Record<number, number>>,
    private readonly onTap: (hasChanged: boolean) => void,
  ) {}

  get camp(): number {
    return this.camps[this.index] ?? ALL_CAMPS;
  }

  passes(camp: number): boolean {
    return passesCampFilter(this.camp, camp);
  }

  choose(index: number): void {
    const hasChanged = index !== this.index;
    this.index = index;
    this.onTap(hasChanged);
  }

  show(buttons: Numbered<ToggleButton, ToggleButton | undefined>): void {
    for (const [n, button] of buttons.entries()) {
      button.selected = n === this.index;
      button.icon = `ywbg388_${this.camps[n] ?? ALL_CAMPS}_png`;
    }
  }
}
