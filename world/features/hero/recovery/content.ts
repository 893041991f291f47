import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import type { FeatureContent } from '#world/content/kit';
import { RECYCLE_PACKAGES } from '#world/content/tables/heroes';
import { Coin } from '#world/features/shop/goods/things';

const STONE = 104;

export const content: FeatureContent = {
  functions: {
    [Func.heroRecovery]: { name: 'Recovery', desc: 'Give heroes back, and get what you spent on them.', icon: 'recycle', level: 12 },
  },
  settings: { ROLLBACK_CARD_COMSUME_ITEMTYPE: Attr.diamonds, ROLLBACK_CARD_COMSUME_ITEMNUM: 500 },
  packages: {
    [RECYCLE_PACKAGES[3]]: [
      [Coin.heroSouls, 10],
      [STONE, 5],
    ],
    [RECYCLE_PACKAGES[5]]: [
      [Coin.heroSouls, 50],
      [STONE, 30],
    ],
    [RECYCLE_PACKAGES[7]]: [
      [Coin.heroSouls, 400],
      [STONE, 150],
    ],
  },
};
