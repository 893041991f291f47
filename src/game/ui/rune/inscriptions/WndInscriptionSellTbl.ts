import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { showType } from '../wicked/wickedViews';

const parts = { g_item: Group, item: Component, item_name: Label, sel_num: Label, img_sel: Image };

const sale = () => getWnd('WndInscriptionSell');

/** An inscription, with how many of it are to be sold. */
export class WndInscriptionSellTbl extends BaseItemRenderer<typeof parts, ZXItemInfo> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_item, () => sale().AskCount(this.data));
  }

  OnDataChg(): void {
    const { ui, data: stack } = this;
    const count = sale().GetSel(stack.TypeID);
    showType(ui.item, ui.item_name, stack.TypeID);
    ui.sel_num.text = `${count}/${stack.Amount}`;
    visible(ui.img_sel, count > 0);
  }
}

registerView('WndInscriptionSellTbl', WndInscriptionSellTbl, parts, 'Inscription_Choice_tblSkin');
