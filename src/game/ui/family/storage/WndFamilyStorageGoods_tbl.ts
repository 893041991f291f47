import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

/** Goods in a storage, with what the player may do with them. */
export interface StoredGoods {
  readonly goods: ItemBase;
  readonly price: readonly ItemBase[];
  /** Whether the price is shown as 0. */
  readonly isFree?: boolean;
  readonly canTake: boolean;
  /** The label of the button. Without one the button keeps that of its skin. */
  readonly label?: string;
  readonly take: () => void;
}

const parts = {
  item: Component,
  Name: Label,
  lastnum: Label,
  btnGet: Button,
  g_cost: each(Group, 0, 1),
  cost_item: each(Image, 0, 1),
  cost_num: each(Label, 0, 1),
};

/** One kind of goods, in the guild's storage or the family's warehouse. */
export class WndFamilyStorageGoods_tbl extends BaseItemRenderer<typeof parts, StoredGoods> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnGet, () => this.data.take());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { goods, price, isFree, canTake, label } = this.data;
    item.SetParam(ui.item, tmpItemParam.get().SetItemType(goods.itemType).SetTipNone());
    item.SetTypeName(ui.Name, goods.itemType);
    ui.lastnum.text = String(goods.itemNum);
    for (const [n, group] of ui.g_cost.entries()) {
      const cost = price.at(n);
      visible(group, !!cost?.itemType);
      if (!cost?.itemType) continue;
      ui.cost_item[n].source = IconInfoMgr.Ins.QueryItem(cost.itemType);
      ui.cost_num[n].text = String(isFree ? 0 : cost.itemNum);
    }
    ui.btnGet.enabled = canTake;
    if (label) ui.btnGet.label = label;
  }
}

registerView('WndFamilyStorageGoods_tbl', WndFamilyStorageGoods_tbl, parts, 'family_Warehouse_tblSkin');
