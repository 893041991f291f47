/**
 * Goods of which one is enough: skins, the relics of saints, recipes, and boxes that hold nothing else. Whoever holds one or has used it is
 * not sold another. The server applies the same rule.
 */
import { errorTip_strGet } from '#core/base/tips';
import type { ItemBase } from '#game/data/ItemBase';
import { s_card_skin } from '#game/data/tables/s_card_skin';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_saint_skin } from '#game/data/tables/s_saint_skin';
import { s_wicked_equip_recipe } from '#game/data/tables/s_wicked_equip_recipe';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { ZxGodAreaMgr } from '#game/ui/hero/saints/ZxGodAreaMgr';

const SKIN_OWNED = 420000574;
const NO_USE = 420000579;

type Goods = readonly Pick<ItemBase, 'itemType'>[];

/** What the rule asks about an item type. */
export interface Known {
  /** Whether it is a skin, a relic or a recipe. */
  isSingle(itemType: number): boolean;
  /** Whether the player holds one or has used it. */
  isOwned(itemType: number): boolean;
  contentsOf(itemType: number): Goods;
}

/** Whether this is a box, and everything in it passes. */
const holdsOnly = (contents: Goods, passes: (itemType: number) => boolean): boolean =>
  contents.length > 0 && contents.every(({ itemType }) => passes(itemType));

/** Returns the function that tells whether another one of an item type would be of no use to the player. */
export function needlessFor({ isSingle, isOwned, contentsOf }: Known): (itemType: number) => boolean {
  const isOneEnough = (itemType: number): boolean => isSingle(itemType) || holdsOnly(contentsOf(itemType), isOneEnough);
  const isNeedless = (itemType: number): boolean =>
    isOneEnough(itemType) && (isOwned(itemType) || holdsOnly(contentsOf(itemType), isNeedless));
  return isNeedless;
}

const saintOfRelic = (relic: number) => s_saint_skin.Ins.Alllist().find(({ sk_active_item_type }) => sk_active_item_type === relic);

export const isNeedless = needlessFor({
  isSingle: (itemType) => !!(s_card_skin.Ins.Query(itemType) || saintOfRelic(itemType) || s_wicked_equip_recipe.Ins.Query(itemType)),
  isOwned: (itemType) =>
    CheckItemNum(itemType, 1) ||
    ZxCardMgr.Ins.CheckSkinActive(itemType) ||
    !!ZxGodAreaMgr.Ins.GetSaintInfo(saintOfRelic(itemType)?.sk_id ?? 0),
  contentsOf: (itemType) => s_gift.Ins.Query(s_item_type.Ins.Query(itemType)?.sk_package_id ?? 0),
});

/** Call this before a purchase. If the server would refuse it, the player is told why. */
export function checkNeeded(goods: Goods): boolean {
  const needless = goods.find(({ itemType }) => isNeedless(itemType));
  if (needless) errorTip_strGet(s_card_skin.Ins.Query(needless.itemType) ? SKIN_OWNED : NO_USE);
  return !needless;
}
