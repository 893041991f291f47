import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const parts = { item: Component, item_name: Label, sel_num: Label, img_sel: Image, img_frame: Image };

const choice = () => getWnd('WndInscriptionChoice');

/** An inscription that the player can choose. A tap on its picture opens its tip; a tap beside it chooses it. */
export class WndInscriptionChoiceTbl extends BaseItemRenderer<typeof parts, ZXItemInfo> {
  override OnCreateTbl(): void {
    this.tap(this.ui.img_frame, () => choice().Choose(this.data));
  }

  OnDataChg(): void {
    const { ui, data: stack } = this;
    item.SetType(ui.item, stack.TypeID);
    item.SetTypeName(ui.item_name, stack.TypeID);
    ui.sel_num.text = String(stack.Amount);
    visible(ui.img_sel, choice().chosen === stack);
  }
}

registerView('WndInscriptionChoiceTbl', WndInscriptionChoiceTbl, parts, 'Inscription_Choice_tblSkin');
