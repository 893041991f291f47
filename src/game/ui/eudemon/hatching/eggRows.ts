import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_item_type } from '#game/data/tables/s_item_type';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

function showEgg(slot: Component, name: Label, egg: number): void {
  if (!s_item_type.Ins.Query(egg)) return;
  item.SetParam(slot, tmpItemParam.get().SetItemType(egg).SetItemNum(amountHeld(egg)).SetTipNone());
  name.text = item.GetName(egg);
}

const choiceParts = { gTbl: Group, eudemon: Component, eName: Label, gSel: Group };

/** An egg for a hatch slot, by its item type. */
export class WndEudemonsChoiceItem_tbl extends BaseItemRenderer<typeof choiceParts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.gTbl, () => getWnd('WndEudemonsChoiceItem').OnSel(this.data));
  }

  OnDataChg(): void {
    showEgg(this.ui.eudemon, this.ui.eName, this.data);
    visible(this.ui.gSel, getWnd('WndEudemonsChoiceItem').IsSel(this.data));
  }
}
registerView('WndEudemonsChoiceItem_tbl', WndEudemonsChoiceItem_tbl, choiceParts, 'EudemonsChoiceItem_tblSkin');

const hammerParts = { gSel: Group, item: Component, itemName: Label, imgSel: Image };

/** An egg for a hammer, by its item type. */
export class WndEudemonsFasthatch_tbl extends BaseItemRenderer<typeof hammerParts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.gSel, () => getWnd('WndEudemonsFasthatch').OnSel(this.data));
  }

  OnDataChg(): void {
    showEgg(this.ui.item, this.ui.itemName, this.data);
    visible(this.ui.imgSel, getWnd('WndEudemonsFasthatch').IsSel(this.data));
  }
}
registerView('WndEudemonsFasthatch_tbl', WndEudemonsFasthatch_tbl, hammerParts, 'Eudemons_Fasthatch_tblSkin');
