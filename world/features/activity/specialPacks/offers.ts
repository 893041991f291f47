/** The special packs of the draws. The progress of a draw's activity counts the packs that were bought for diamonds. */
import { BuyType } from '#wire/BuyType';
import { Item } from '#wire/Item';
import { idsOf } from '#world/content/ids';
import type { Activity } from '../frame/records';
import { wares } from '../packs/wares';

const ids = idsOf('activity', 44);

export const WISHES = 2730;

/** The diamond packs by activity: the buy type, the content and the full price, which is the same as in the Fortune Stall. */
export const diamondPacks = {
  636: { buyType: BuyType.soulTreePack, itemType: Item.runePick, amount: 5, fullPrice: 200 },
  638: { buyType: BuyType.talentBoxPack, itemType: Item.talentKey, amount: 5, fullPrice: 200 },
  699: { buyType: BuyType.magicCallPack, itemType: Item.callingStone, amount: 5, fullPrice: 400 },
  [WISHES]: { buyType: BuyType.wishPack, itemType: Item.wishingStar, amount: 5, fullPrice: 400 },
};

export const giftOf = (actId: number): number => ids.gift(actId % 100);
const packageOf = (actId: number): number => ids.gift(100 + (actId % 100));

/** A goal that nobody can reach, so that the line never looks as if it could be claimed. */
const OUT_OF_REACH = 1_000_000;

/** The part of a draw's activity record that sells both of its packs. */
export function specialOffer(actId: keyof typeof diamondPacks): Pick<Activity, 'params' | 'lines'> {
  const { itemType, amount } = diamondPacks[actId];
  const goods = wares({ [Item.gold]: 100_000, [Item.recruitmentScroll]: 5, [itemType]: 3 * amount });
  return {
    params: { 1: packageOf(actId), 2: giftOf(actId) },
    lines: [{ goal: OUT_OF_REACH, goods, pack: { id: packageOf(actId), price: 30, limit: 0 } }],
  };
}
