import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_item_type } from '#game/data/tables/s_item_type';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

const parts = { item: Component, title: Label, open: UIComponent };

/** One red packet of the rain: closed, or open with what it held. */
export class HbyPacket extends ComponentEx<typeof parts> {
  private itemType = 0;
  private amount = 0;

  /** Shows what the packet held. With item type 0 it stays closed. */
  show(itemType: number, amount: number): void {
    [this.itemType, this.amount] = [itemType, amount];
    if (this.curSkin) this.OnCreate();
  }

  override OnCreate(): void {
    const { ui, itemType } = this;
    for (const part of [ui.item, ui.title, ui.open]) visible(part, !!itemType);
    if (!itemType) return;
    item.SetType(ui.item, itemType, this.amount);
    ui.title.text = s_item_type.Ins.QueryName(itemType);
  }
}

registerView('HbyPacket', HbyPacket, parts, 'Hby_PacketSkin');
