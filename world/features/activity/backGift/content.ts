import type { FeatureContent } from '#world/content/kit';
import { DIAMONDS, GOLD, HERO_CHEST, SCROLL, wares } from '../packs/wares';
import { CHOOSABLE_GIFT, FIXED_GIFT } from './activities';

const [QUEEN_OF_THE_THAW, MOONLIT_FOX] = [18002, 18003];

export const content: FeatureContent = {
  packages: {
    [FIXED_GIFT]: wares({ [DIAMONDS]: 980, [GOLD]: 300_000, [SCROLL]: 10 }),
    [CHOOSABLE_GIFT]: wares({ [QUEEN_OF_THE_THAW]: 1, [MOONLIT_FOX]: 1, [HERO_CHEST]: 5 }),
  },
};
