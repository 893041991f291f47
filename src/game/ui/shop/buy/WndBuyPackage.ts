import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { GoodsDialog } from './GoodsDialog';

const SLOTS = 4;

const parts = { item: each(Component, 0, SLOTS - 1) };

/** Buys an article that consists of several items. */
export class WndBuyPackage extends GoodsDialog<typeof parts> {
  static get Ins(): WndBuyPackage {
    return singleton(this);
  }

  Open(shopType: number, goods: S_SHOP_ITEM): void {
    this.openOn(WND.WndBuyPackage, shopType, goods);
  }

  protected showGoods(goods: S_SHOP_ITEM): void {
    item.SetArrItemBase(goods.ArrItem, 'item', SLOTS, this.curSkin);
  }
}

registerWindow('WndBuyPackage', WndBuyPackage, parts, DIALOG);
