import { Func } from '#wire/Func';
import type { FeatureContent } from '#world/content/kit';

/** The vitality that one gift of a friend brings. */
export const VITALITY_A_GIFT = 10;

export const content: FeatureContent = {
  functions: { [Func.friends]: { name: 'Friends', desc: 'Those who think of you.', icon: 'three-friends', level: 3, hidden: true } },
  settings: { FRIEND_MAX_NUM: 50, FRIEND_MAX_GET_VIT: 20 },
};
