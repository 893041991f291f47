import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ItemBase } from '#game/data/ItemBase';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { item } from '#game/ui/common/item';
import { setComponentWithColorFilter } from '#game/ui/common/main/colours';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { registerComponent } from '#platform/ui/properties';
import { discountText, showGoodsPrice } from '../goods/prices';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';

const parts = { myItem: Component, title: Label, g_sellout: Group, g_discount: Group, discount: Label, btn: Button };

/** One of the six places of the treasure shop. */
export class TreasurePlace extends ComponentEx<typeof parts> {
  show(goods: S_SHOP_ITEM): void {
    const { ui } = this;
    item.SetBase(ui.myItem, new ItemBase(goods.idItemType, goods.unItemAmount));
    ui.title.text = goods.title;
    setComponentWithColorFilter(ui.myItem, ZX_GLOBAL.SHOP_GOODS_SELL_OUT_COLOR_FILTER, !goods.hasBuysLeft);
    visible(ui.g_sellout, !goods.hasBuysLeft);
    visible(ui.g_discount, goods.oldPrice > 0);
    ui.discount.text = discountText(Math.ceil(goods.percent / 10), goods.percent);
    showGoodsPrice(ui.btn, goods);
  }
}

registerView('TreasurePlace', TreasurePlace, parts, 'Shop_TreasureSkin');
registerComponent('TreasurePlace', TreasurePlace);
