import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import type { MailExtraItem } from './MailData';

const parts = { Item: Component, ItemName: Label, gGet: Group };

/** An attachment of the open mail. */
export class WndMailRead_item_tbl extends BaseItemRenderer<typeof parts, MailExtraItem & { taken: boolean }> {
  OnDataChg(): void {
    const { u32ItemMainType, nNum, taken } = this.data;
    item.SetType(this.ui.Item, u32ItemMainType, nNum);
    item.SetTypeName(this.ui.ItemName, u32ItemMainType);
    visible(this.ui.gGet, taken);
  }
}

registerView('WndMailRead_item_tbl', WndMailRead_item_tbl, parts, 'mail_read_item_tblSkin');
