import { MORE_FIGHTS_TO_BUY, MORE_FREE_FIGHTS } from '#game/ui/pve/quickFight/quickFights';
import { BuyType } from '#wire/BuyType';
import type { FeatureContent } from '#world/content/kit';

export const content: FeatureContent = {
  settings: { RAPID_FIGHT_FREE_NUM: 2, RAPID_FIGHT_BUY_NUM: 1 },
  prices: { [BuyType.quickFight]: [20, 50, 100, 100, 200] },
  privileges: { [MORE_FREE_FIGHTS]: [0, 0, 1], [MORE_FIGHTS_TO_BUY]: [0, 0, 2] },
};
