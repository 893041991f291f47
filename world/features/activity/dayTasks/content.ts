import { Item } from '#wire/Item';
import type { FeatureContent } from '#world/content/kit';
import { FINAL_GIFT } from './activities';

export const content: FeatureContent = {
  packages: {
    [FINAL_GIFT]: [
      [Item.chestOfChoice, 1],
      [Item.recruitmentScroll, 5],
      [Item.boundDiamonds, 200],
    ],
  },
};
