import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { DailyBattleFlag } from '#game/flag/pve/DailyBattleFlag';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { lacksFor } from './dungeons';

const OPENS_AT_LEVEL = 10300013;

const parts = { btnType: Button, img_sel: Image, openLev: Label, flag: UIComponent };

/** The tab of a dungeon, by its map type. */
export class WndDailyBattleTbl_Top extends BaseItemRenderer<typeof parts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnType, () => dungeons().OnSelectType(this.data));
  }

  OnDataChg(): void {
    const { ui, data: mapType } = this;
    const kind = s_activity_map.Ins.Query(mapType);
    const first = s_sgmap.Ins.Query(s_sgmap.Ins.GetBeginMapId(mapType));
    ui.btnType.icon = kind?.sk_img ?? '';
    ui.btnType.label = kind?.sk_name ?? '';
    ui.btnType.enabled = !!first && !lacksFor(first).level;
    ui.img_sel.visible = mapType === dungeons().MapType;
    ui.openLev.text = strFormat(OPENS_AT_LEVEL, first?.sk_need_lev ?? 0);
    ui.openLev.visible = !ui.btnType.enabled;
    ui.flag.visible = DailyBattleFlag.Ins.GetMapFlag(mapType);
  }
}

const dungeons = () => getWnd('WndDailyBattle');

registerView('WndDailyBattleTbl_Top', WndDailyBattleTbl_Top, parts, 'Daily_Battle_tbl_topSkin');
