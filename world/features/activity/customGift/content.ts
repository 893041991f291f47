import type { FeatureContent } from '#world/content/kit';
import { CHOICE_CHEST, EMBER_EGG, GOLD, GOLD_HOURS, HERO_CHEST, HERO_EXP, SCROLL, STONE, wares } from '../packs/wares';
import { SLOT_GIFTS } from './activities';

/** The VIP privilege that limits the number of purchases. */
export const PURCHASES = 86;

export const content: FeatureContent = {
  packages: {
    [SLOT_GIFTS[0]]: wares({ [SCROLL]: 20, [HERO_CHEST]: 2, [CHOICE_CHEST]: 3, [EMBER_EGG]: 5 }),
    [SLOT_GIFTS[1]]: wares({ [STONE]: 600, [HERO_EXP]: 300_000, [GOLD_HOURS]: 6 }),
    [SLOT_GIFTS[2]]: wares({ [GOLD]: 300_000 }),
  },
  privileges: { [PURCHASES]: (vip) => 1 + Math.floor(vip / 4) },
};
