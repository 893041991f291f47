/*
 * Shows a theme's name as a tab and hands a tap on to the saint panel of the hero window, which
 * holds the selected tab.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { s_saint_skin_theme_item } from '#game/data/tables/s_saint_skin_theme';
import { getWnd } from '#game/ui/getWnd';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';

const parts = { g0: ToggleButton };

const panel = () => getWnd('WndHeroMain').ui.saintPanel;

/** The tab of a theme of saints in the hero window. */
export class HeroSaintThemeTbl extends BaseItemRenderer<typeof parts, s_saint_skin_theme_item> {
  override OnCreateTbl(): void {
    // The panel numbers its tabs one lower than `sk_type`, so theme 3 is tab 2. `OnDataChg` shifts
    // the same way, and both must change together.
    this.tap(this.ui.g0, () => panel().OnBtnSaintTab(this.data.sk_type - 1));
  }

  OnDataChg(): void {
    this.ui.g0.label = this.data.sk_name;
    this.ui.g0.selected = this.data.sk_type - 1 === panel().mSaintTab;
  }
}

registerView('HeroSaintThemeTbl', HeroSaintThemeTbl, parts, 'Hero_main_tblSkin');
