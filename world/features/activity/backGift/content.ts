import { Item } from '#wire/Item';
import type { FeatureContent } from '#world/content/kit';
import { wares } from '../packs/wares';
import { CHOOSABLE_GIFT, FIXED_GIFT } from './activities';

export const content: FeatureContent = {
  packages: {
    [FIXED_GIFT]: wares({ [Item.diamonds]: 980, [Item.gold]: 300_000, [Item.recruitmentScroll]: 10 }),
    [CHOOSABLE_GIFT]: wares({ [Item.queenOfTheThaw]: 1, [Item.moonlitFox]: 1, [Item.heroChest]: 5 }),
  },
};
