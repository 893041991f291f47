import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { countdownText } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Label } from '#platform/ui/Label';
import { WickedEquipMgr } from './WickedEquipMgr';
import { showUnclaimed } from './wickedViews';

const parts = { item: Component, btnCheck: CheckBox, time: Label };

const finds = () => getWnd('WndWickedEquipDelBind');

/** A time-limited piece, by its id, with the time that it has left. */
export class WndWickedEquipDelBindTbl extends BaseItemRenderer<typeof parts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnCheck, () => finds().SetSel(this.data));
    this.tap(this.ui.item, () => {
      const piece = WickedEquipMgr.Ins.GetWEInfo(this.data);
      if (piece) getWnd('WndTipWickedEquipDrop').OpenTip(piece.itemType, piece.idEquip);
    });
  }

  OnDataChg(): void {
    const { ui } = this;
    const piece = WickedEquipMgr.Ins.GetWEInfo(this.data);
    if (!piece) return;
    showUnclaimed(ui.item, piece.itemType);
    ui.btnCheck.selected = finds().GetSel() === piece.idEquip;
    ui.time.text = countdownText(Math.max(0, piece.expireTime - TimeSeviceGet.Ins.NowRelSec2));
  }
}

registerView('WndWickedEquipDelBindTbl', WndWickedEquipDelBindTbl, parts, 'void_equip_fall_tblSkin');
