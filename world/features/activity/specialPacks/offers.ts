/** The special packs of the draws. The progress of a draw's activity counts those that were bought for diamonds. */
import { idsOf } from '#world/content/ids';
import type { Activity } from '../frame/records';
import { CHOICE_CHEST, GOLD, HERO_CHEST, SCROLL, STONE, wares } from '../packs/wares';

const ids = idsOf('activity', 44);

export const WISHES = 2730;

/** By activity: the buy type of its diamond pack, what that holds, and its full price. */
export const diamondPacks = {
  636: { buyType: 74, itemType: STONE, amount: 100, fullPrice: 200 },
  638: { buyType: 75, itemType: CHOICE_CHEST, amount: 1, fullPrice: 400 },
  699: { buyType: 76, itemType: HERO_CHEST, amount: 1, fullPrice: 600 },
  [WISHES]: { buyType: 77, itemType: SCROLL, amount: 2, fullPrice: 400 },
};

export const giftOf = (actId: number): number => ids.gift(actId % 100);
const packageOf = (actId: number): number => ids.gift(100 + (actId % 100));

/** A goal that nobody reaches, so that the line never looks claimable. */
const OUT_OF_REACH = 1_000_000;

/** What the record of a draw spreads in to sell both of its packs. */
export function specialOffer(actId: keyof typeof diamondPacks): Pick<Activity, 'params' | 'lines'> {
  const { itemType, amount } = diamondPacks[actId];
  const goods = wares({ [GOLD]: 100_000, [SCROLL]: 5, [itemType]: 3 * amount });
  return {
    params: { 1: packageOf(actId), 2: giftOf(actId) },
    lines: [{ goal: OUT_OF_REACH, goods, pack: { id: packageOf(actId), price: 30, limit: 0 } }],
  };
}
