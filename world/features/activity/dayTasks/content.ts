import { Attr } from '#wire/Attr';
import type { FeatureContent } from '#world/content/kit';
import { FINAL_GIFT } from './activities';

const [SCROLL, CHOICE] = [301, 57001];

export const content: FeatureContent = {
  packages: {
    [FINAL_GIFT]: [
      [CHOICE, 1],
      [SCROLL, 5],
      [Attr.boundDiamonds, 200],
    ],
  },
};
