import { Item } from '#wire/Item';
import type { FeatureContent } from '#world/content/kit';
import { paidPackages } from '../../shop/pay/packages';
import { wares } from '../packs/wares';
import { PACKAGE, SLOT_GIFTS } from './activities';

/** The VIP privilege that limits the number of purchases. */
export const PURCHASES = 86;

export const content: FeatureContent = {
  tables: [paidPackages({ [PACKAGE]: { name: 'Custom Gift', price: 68, diamonds: 680 } })],
  packages: {
    [SLOT_GIFTS[0]]: wares({ [Item.recruitmentScroll]: 20, [Item.heroChest]: 2, [Item.chestOfChoice]: 3, [Item.emberEgg]: 5 }),
    [SLOT_GIFTS[1]]: wares({ [Item.breakthroughStone]: 600, [Item.heroExperience]: 300_000, [Item.twoHoursOfGold]: 6 }),
    [SLOT_GIFTS[2]]: wares({ [Item.gold]: 300_000 }),
  },
  privileges: { [PURCHASES]: (vip) => 1 + Math.floor(vip / 4) },
};
