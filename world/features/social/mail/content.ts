import { Func } from '#wire/Func';
import type { FeatureContent } from '#world/content/FeatureContent';
import { idsOf } from '#world/content/ids';
import { pictures } from './pictures';

const ids = idsOf('social', 0);
const [DIAMONDS, GOLD, RECRUITMENT_SCROLL] = [100, 101, 301];

/** The packages in the mails that a long-time player has. */
export const LOYALTY_GIFT = ids.gift(1);
export const TRAVEL_MONEY = ids.gift(2);

export const content: FeatureContent = {
  functions: { [Func.mail]: { name: 'Mail', desc: 'Letters and gifts.', icon: 'envelope' } },
  packages: {
    [LOYALTY_GIFT]: [
      [DIAMONDS, 100],
      [RECRUITMENT_SCROLL, 2],
    ],
    [TRAVEL_MONEY]: [[GOLD, 5000]],
  },
  pictures,
};
