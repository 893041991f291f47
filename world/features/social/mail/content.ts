import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { FeatureContent } from '#world/content/FeatureContent';
import { idsOf } from '#world/content/ids';
import { pictures } from './pictures';

const ids = idsOf('social', 0);

/** The packages in the mails that a long-time player has. */
export const LOYALTY_GIFT = ids.gift(1);
export const TRAVEL_MONEY = ids.gift(2);

export const content: FeatureContent = {
  functions: { [Func.mail]: { name: 'Mail', desc: 'Letters and gifts.', icon: 'envelope' } },
  packages: {
    [LOYALTY_GIFT]: [
      [Item.diamonds, 100],
      [Item.recruitmentScroll, 2],
    ],
    [TRAVEL_MONEY]: [[Item.gold, 5000]],
  },
  pictures,
};
