/*
 * Draws an entry of `WndEquipList` and handles its taps: the button asks the list window to wear
 * the piece, and the item opens the tip for the hero of that list. The handlers read `this.data`
 * at the tap, so a row that is reused acts on the entry it shows then.
 */
import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { type EquipEntry, showPiece } from './pieces';

const SCORE = 21001416;
const WEAR = 10000418;

const parts = { item: Component, equip_name: Label, valType: Label, equip_score: Label, btnEquip: Button };

/**
 * Looked up by name at each call, since the window's file already imports this one.
 */
const owner = () => getWnd('WndEquipList');

/** A piece that the hero could wear. */
export class WndEquipList_tbl extends BaseItemRenderer<typeof parts, EquipEntry> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnEquip, () => owner().Wear(this.data.IInfo.ID));
    this.tap(this.ui.item, () =>
      getWnd('WndTipEquip').Open(tmpItemParam.get().SetIInfo(this.data.IInfo).SetTipEquipBtn(), owner().GetIDCard()),
    );
  }

  OnDataChg(): void {
    const { ui, data } = this;
    showPiece(ui.item, data.IInfo);
    item.SetTypeName(ui.equip_name, data.IInfo.TypeID);
    ui.valType.text = strGet(SCORE);
    // This score already includes the camp bonus that `piecesFor` adds.
    ui.equip_score.text = String(data.score);
    ui.btnEquip.label = strGet(WEAR);
  }
}

registerView('WndEquipList_tbl', WndEquipList_tbl, parts, 'Equip_List_tblSkin');
