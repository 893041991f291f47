/*
 * Shows a theme with its master level, the share of its saints that the player owns, and a card
 * for each saint. Table rows supply the full set and `ZxGodAreaMgr` the player's progress. A tap
 * on the theme opens the dialog with its master ranks.
 */
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_saint_skin, type s_saint_skin_item } from '#game/data/tables/s_saint_skin';
import type { s_saint_skin_theme_item } from '#game/data/tables/s_saint_skin_theme';
import { loopWhile } from '#game/ui/common/loopWhile';
import { getWnd } from '#game/ui/getWnd';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { showInPlace } from '../common/showInPlace';
import { WndSaintTbl } from './WndSaintTbl';
import { ZxGodAreaMgr } from './ZxGodAreaMgr';

const parts = {
  theme: Group,
  lev: Label,
  is_get: Label,
  actimg: Image,
  dq2: Group,
  point_bar: ZXProgressBar,
  point_num: Label,
  saint_list: rows(WndSaintTbl),
};

/** A theme with its master level and its saints. */
export class WndSaintThemeTbl extends BaseItemRenderer<typeof parts, s_saint_skin_theme_item> {
  /**
   * The list is bound to this collection once, in `OnCreateTbl`. Later rows change its contents
   * through `showInPlace` and must not replace the collection itself.
   */
  private readonly saints = new ArrayCollection<s_saint_skin_item>();

  override OnCreateTbl(): void {
    this.ui.saint_list.dataProvider = this.saints;
    this.tap(this.ui.theme, () => getWnd('WndHeroSaintMaster').Open(this.data.sk_type));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { sk_type: theme, sk_rank, sk_name } = this.data;
    const model = ZxGodAreaMgr.Ins;
    const all = s_saint_skin.Ins.AllArrlist(theme);
    const owned = model.GetIsActSaintByTheme(theme).length;
    // Asks about the rank in this row, which need not equal the level shown in `lev`.
    const isMastered = model.IsActMaster(theme, sk_rank);
    ui.lev.text = String(model.MasterLev(theme));
    ui.is_get.text = sk_name;
    ui.actimg.source = isMastered ? 'ywbg667_2_png' : 'ywbg667_1_png';
    // Called for either outcome, so that a row which gets the data of another theme also passes on
    // that its rank isn't mastered.
    loopWhile(isMastered, ui.dq2, 'sybt', 'd_show');
    // A theme without saints gives 0 here instead of dividing by zero. Otherwise the share is
    // rounded down, so 2 of 3 gives 66 and 100 appears only when all are owned.
    ui.point_bar.value = all.length && Math.floor((100 * owned) / all.length);
    ui.point_num.text = `${owned}/${all.length}`;
    showInPlace(this.saints, all);
  }
}

registerView('WndSaintThemeTbl', WndSaintThemeTbl, parts, 'Saint_Lvup_themetbl');
