/** Texts and tags beside items. */

import type { ItemBase } from '#game/data/ItemBase';
import { IsWickedEquip } from '#game/data/itemKinds';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { Label } from '#platform/ui/Label';
import { type ItemParam, SlotAttr, tmpItemParam } from '../ItemParam';
import { SetCommonTextColor, SetTextWithQua } from '../main/colours';

export function GetName(itemType: number): string {
  return s_item_type.Ins.QueryName(itemType);
}

/** An item's name in the colour of its quality. */
export function SetParamName(label: Label | undefined, param: ItemParam): void {
  SetTextWithQua(label, param.name, nameQuality(param));
}

/**
 * The quality whose colour the item's name has. Two kinds of wicked equipment have other colours than their quality: pieces of a suit, and
 * the best ones.
 */
function nameQuality(param: ItemParam): number {
  if (!IsWickedEquip(param.itemType)) return param.qua;
  if (param.GetAttr(SlotAttr.suit)) return 9;
  return param.qua === 9 ? 10 : param.qua;
}

export function SetTypeName(label: Label | undefined, itemType: number, amount = 0): void {
  SetParamName(label, tmpItemParam.get().SetItemType(itemType).SetItemNum(amount));
}

export function SetBaseName(label: Label | undefined, entry: ItemBase): void {
  SetParamName(label, tmpItemParam.get().SetItemBase(entry));
}

export function SetCardName(label: Label | undefined, cardType: number): void {
  SetParamName(label, tmpItemParam.get().SetItemType(cardType));
}

/** "3/5": what the player has of what is needed. The numbers are exact, because "150K/150K" hides what is missing. */
export function SetCost(label: Label | undefined, itemType: number, needed: number): void {
  if (!label || !itemType || !needed) return;
  const held = amountHeld(itemType);
  label.text = `${held}/${needed}`;
  SetCommonTextColor(label, held >= needed);
}

export function SetCost_Base(label: Label | undefined, { itemType, itemNum }: ItemBase): void {
  SetCost(label, itemType, itemNum);
}

/** The quality of a hero with this many stars. */
export function Star2Qua(star: number): number {
  return ZX_GLOBAL.GetCardQua(star);
}

/** The number of the tag's picture for each state of goods. */
const SHOP_TAGS: Readonly<Record<number, number>> = { 1: 3, 2: 6, 3: 2, 4: 5, 5: 5, 6: 7 };

/** Always 0, as no goods have a state of their own. A caller who wants a tag gives the state. */
export function GetShopItemState(_itemType: number, _amount: number): number {
  return 0;
}

export function GetShopItemStateImg(itemType: number, amount: number, state = 0): string {
  const tag = SHOP_TAGS[state || GetShopItemState(itemType, amount)];
  return tag ? `activitywd031_${tag}_png` : '';
}

export function GetTitleImg(title: number): string {
  return `herotitle_${title}_png`;
}
