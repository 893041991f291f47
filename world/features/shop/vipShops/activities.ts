import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import type { Goods } from '#world/content/kit';
import { idsOf } from '#world/content/kit';
import { type Activity, type ActivityFile, everyDays, Hub } from '#world/features/activity/frame/records';

const ids = idsOf('shop', 12);
export const VIP_PACKS = [2530, 2531];

/** A pack has a line for each purchase. Its parameter 2 is the package, and parameter 3 the VIP level that it requires. */
const vipPack = (id: number, title: string, vipLevel: number, price: number, limit: number, goods: Goods): Activity => {
  const packageId = ids.row(id - VIP_PACKS[0] + 1);
  return {
    id,
    title,
    schedule: everyDays(7),
    params: { 2: packageId, 3: vipLevel },
    packs: [{ id: packageId, price, limit }],
    lines: Array.from({ length: limit }, (_, i) => ({ goal: i + 1, goods, params: { 3: vipLevel }, paidBy: 'rule' })),
  };
};

export const activities: Activity[] = [
  vipPack(VIP_PACKS[0], "Squire's Pack", 1, 12, 2, [
    [Item.recruitmentScroll, 5],
    [Item.breakthroughStone, 100],
  ]),
  vipPack(VIP_PACKS[1], "Baron's Pack", 5, 68, 3, [
    [Item.recruitmentScroll, 20],
    [Item.chestOfChoice, 2],
    [Item.aDayOfGold, 1],
  ]),
  { id: LocalAct.vipGiftShop, title: 'VIP Gifts', tab: { group: Hub.welfare, look: ['gold', 'present'], order: 40 } },
];

export const entrances: ActivityFile['entrances'] = [{ func: Func.vipGiftOffer, name: 'VIP Gift', look: ['gold', 'present'], order: 60 }];
