/** The articles of the VIP gift shop. All of them have a limit; a limit of 0 means "sold out". */

import type { Numbered, Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { showRewards } from '#game/ui/common/showRewards';
import type { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { lockOf } from '../goods/goodsLocks';
import { showPrice } from '../goods/prices';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { ShopType } from '../goods/ShopType';
import { ZXShopMgr } from '../goods/ZXShopMgr';

/** Items that are part of some articles, but are never shown. */
const UNSHOWN_ITEMS = [138, 139, 140];

export const unsoldVipGifts = (): S_SHOP_ITEM[] => ZXShopMgr.Ins.goodsOf(ShopType.vipGifts).filter(({ hasBuysLeft }) => hasBuysLeft);

/** The first gift that is not sold out and that the player may buy. */
export const nextVipGift = (): S_SHOP_ITEM | undefined => unsoldVipGifts().find((goods) => !lockOf(goods).bLock);

/** The parts that the rows of the page and the pop-up have in common. Both also have four slots for items. */
export const vipGiftParts = { g_Old: Group, oldIcon: Image, oldPrice: Label, btn: Button };

export function showVipGift(ui: Ui<typeof vipGiftParts>, slots: Numbered<Component>, goods: S_SHOP_ITEM): void {
  const shown = goods.ArrItem.filter(({ itemType }) => !UNSHOWN_ITEMS.includes(itemType));
  showRewards(slots, shown);
  visible(ui.g_Old, goods.oldPrice > 0);
  ui.oldIcon.source = IconInfoMgr.Ins.QueryItem(goods.PriceType1);
  ui.oldPrice.text = String(goods.oldPrice);
  showPrice(ui.btn, goods.PriceNum1, goods.PriceType1);
}
