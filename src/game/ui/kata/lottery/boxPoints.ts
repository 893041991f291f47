import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { Item } from '#wire/Item';

/** The kind of draw in `s_lottery`. */
export const KATA_DRAW = 17;
export const CARDS_A_DRAW = 3;

/** The VIP privilege that lets a player claim boxes. */
export const BOX_PRIVILEGE = 92;

export const boxPoints = (): number => amountHeld(Item.kataPoints);

/** The price of the next box, or of the box that comes `further` boxes later. 0 if it has none. */
export const boxPrice = (further = 0): number =>
  s_sacrifice_price.Ins.QueryPrice(BuyType.kataBox, ZXComAttrMgr.Ins.Query(Attr.kataBoxesClaimed, 0) + further);

/** How many boxes in a row these points pay for. */
export function boxesPaidBy(points: number, priceOf: (further: number) => number): number {
  let count = 0;
  for (let left = points; priceOf(count) > 0 && left >= priceOf(count); count++) left -= priceOf(count);
  return count;
}
