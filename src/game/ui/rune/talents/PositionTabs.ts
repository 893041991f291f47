import type { Numbered } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import type { ToggleButton } from '#platform/ui/controls/ToggleButton';

export const ALL_POSITIONS = 0;

/**
 * Tabs that filter talents by position. Skins write them with `t:PositionTabs`.
 *
 * ```ts
 * private readonly mTab = new PositionTabs(() => this.OnUpdateUI());
 *
 * this.tap(ui.btnPos, (pos) => this.mTab.choose(ui.btnPos, pos)); // OnCreateWindow
 * this.mTab.show(ui.btnPos); // OnUpdateUI
 * ```
 */
export class PositionTabs {
  pos = ALL_POSITIONS;

  constructor(private readonly onChange: () => void) {}

  passes(pos: number): boolean {
    return this.pos === ALL_POSITIONS || this.pos === pos;
  }

  choose(buttons: Numbered<ToggleButton>, pos: number): void {
    const hasChanged = pos !== this.pos;
    this.pos = pos;
    this.show(buttons);
    if (hasChanged) this.onChange();
  }

  show(buttons: Numbered<ToggleButton>): void {
    selectOnly(buttons, this.pos);
  }
}
