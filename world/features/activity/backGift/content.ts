import { Item } from '#wire/Item';
import type { FeatureContent } from '#world/content/kit';
import { paidPackages } from '../../shop/pay/packages';
import { wares } from '../packs/wares';
import { CHOOSABLE_GIFT, FIXED_GIFT, PACKAGE } from './activities';

export const content: FeatureContent = {
  tables: [paidPackages({ [PACKAGE]: { name: "Patron's Gift", price: 98 } })],
  packages: {
    [FIXED_GIFT]: wares({ [Item.diamonds]: 980, [Item.gold]: 300_000, [Item.recruitmentScroll]: 10 }),
    [CHOOSABLE_GIFT]: wares({ [Item.queenOfTheThaw]: 1, [Item.moonlitFox]: 1, [Item.heroChest]: 5 }),
  },
};
