import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { PieceRequests } from './PieceRequests';
import type { WickedEquipInfo } from './WickedEquipInfo';
import { showPiece } from './wickedViews';

const SCORE = 21001416;
const WEAR = 10000418;

const parts = { item: Component, equip_name: Label, valType: Label, equip_score: Label, btnEquip: Button };

const list = () => getWnd('WndWickedEquipList');

/** A piece that the hero of the list can wear. */
export class WndWickedEquipListTbl extends BaseItemRenderer<typeof parts, WickedEquipInfo> {
  override OnCreateTbl(): void {
    this.tap(this.ui.item, () => getWnd('WndTipWickedEquip').OpenShow(this.data.idEquip, list().GetIDCard()));
    this.tap(this.ui.btnEquip, () => PieceRequests.Ins.wear(this.data, list().GetIDCard(), list().thenClose()));
  }

  OnDataChg(): void {
    const { ui, data: piece } = this;
    showPiece(ui.item, ui.equip_name, piece);
    ui.valType.text = strGet(SCORE);
    ui.equip_score.text = String(piece.score);
    ui.btnEquip.label = strGet(WEAR);
  }
}

registerView('WndWickedEquipListTbl', WndWickedEquipListTbl, parts, 'Equip_List_tblSkin');
