import { Item } from '#wire/Item';
import type { FeatureContent, Goods } from '#world/content/kit';
import { idsOf, lettering, shine } from '#world/content/kit';
import { equipType } from '#world/content/tables/equipment';
import { chapters, dropsOfChapter } from '#world/content/tables/maps';

const ids = idsOf('pve', 1);

/** The counter for the rewards of team levels. */
export const LEVEL_REWARDS = 220039;
/** No list of achievements shows this group. */
const LEVEL_GROUP = 39;
const levels = Array.from({ length: 99 }, (_, n) => n + 2);
const [EVERY_LEVEL, EVERY_TENTH] = [ids.gift(1), ids.gift(2)];

/** What the running heroes find. Each chapter has better pieces of its own. */
const drops = chapters.map((_, i): [number, Goods] => [
  dropsOfChapter(i + 1),
  [
    [equipType(1 + i, 1 + (i % 4), 1 + (i % 4)), 1],
    [Item.breakthroughStone, 2],
  ],
]);

export const content: FeatureContent = {
  packages: { ...Object.fromEntries(drops), [EVERY_LEVEL]: [[Item.diamonds, 10]], [EVERY_TENTH]: [[Item.diamonds, 50]] },
  goals: Object.fromEntries(
    levels.map((goal) => [
      ids.row(goal),
      { group: LEVEL_GROUP, counter: LEVEL_REWARDS, goal, text: 'Reach level {0}', gift: goal % 10 ? EVERY_LEVEL : EVERY_TENTH },
    ]),
  ),
  pictures: () => ({ word_level_up_png: lettering('Level up!', 'gold', 56), word_more_income_png: lettering('More income!', 'gold', 52) }),
  effects: () => ({ ui_kaisuo: { show: shine('#ffe08a') } }),
};
