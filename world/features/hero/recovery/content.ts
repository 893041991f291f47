import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { FeatureContent } from '#world/content/kit';
import { RECYCLE_PACKAGES } from '#world/content/tables/heroRows';

export const content: FeatureContent = {
  functions: {
    [Func.heroRecovery]: { name: 'Recovery', desc: 'Give heroes back, and get what you spent on them.', icon: 'recycle', level: 13 },
  },
  settings: { ROLLBACK_CARD_COMSUME_ITEMTYPE: Item.diamonds, ROLLBACK_CARD_COMSUME_ITEMNUM: 500 },
  packages: {
    [RECYCLE_PACKAGES[3]]: [
      [Item.heroSoul, 10],
      [Item.breakthroughStone, 5],
    ],
    [RECYCLE_PACKAGES[5]]: [
      [Item.heroSoul, 50],
      [Item.breakthroughStone, 30],
    ],
    [RECYCLE_PACKAGES[7]]: [
      [Item.heroSoul, 400],
      [Item.breakthroughStone, 150],
    ],
  },
};
