import type { s_growth_task_gift_item } from '#game/data/tables/s_growth_task_gift';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';
import type { Deed } from '#world/game/deeds';
import { freeGift, STEPS } from '../ladder/gifts';
import { DAYS } from './activities';

const ids = idsOf('activity', 33);

/** The tasks, which take turns by day. Each has its own counter, which is reset at midnight. */
export const TASKS = (
  [
    { deed: 'quickFight', text: 'Quick fights today', way: Func.quickFight, goals: [1, 3] },
    { deed: 'heroDrawn', text: 'Heroes recruited today', way: Func.recruitment, goals: [2, 5] },
    { deed: 'arenaFight', text: 'Arena fights today', way: Func.arena, goals: [2, 5] },
    { deed: 'goldTouch', text: 'Gold touches today', way: Func.goldTouch, goals: [1, 3] },
    { deed: 'voyageSent', text: 'Voyages sent today', way: Func.voyages, goals: [2, 3] },
  ] satisfies { deed: Deed; text: string; way: number; goals: number[] }[]
).map((task, i) => ({ ...task, counter: ids.row(1 + i) }));

const days = Array.from({ length: DAYS }, (_, i): s_growth_task_gift_item => {
  const { counter, text, goals } = TASKS[i % TASKS.length];
  return {
    sk_id: i + 1,
    sk_achieve_type: counter,
    sk_achieve_val: goals[0],
    sk_desc: `${text}: ${goals[0]}`,
    sk_achieve_gift: ids.gift(1 + i),
    sk_append_achieve_type: counter,
    sk_append_achieve_val: goals[1],
    sk_desc2: `${text}: ${goals[1]}`,
    sk_append_achieve_gift: ids.gift(101 + i),
    sk_free_gift: freeGift(i % STEPS),
  };
});

const giftOf = (day: number, extra: Goods[number]): Goods => [[Item.boundDiamonds, 20 + 5 * day], extra];

export const content: FeatureContent = {
  tables: [table<s_growth_task_gift_item>('s_growth_task_gift', ['sk_id'], days)],
  goalWays: Object.fromEntries(TASKS.map(({ counter, way }) => [counter, way])),
  packages: Object.fromEntries(
    days.flatMap(({ sk_id: day, sk_achieve_gift, sk_append_achieve_gift }) => [
      [sk_achieve_gift, giftOf(day, [Item.breakthroughStone, 30])],
      [sk_append_achieve_gift, giftOf(day, [Item.recruitmentScroll, 2])],
    ]),
  ),
  skins: { Activity_15day_battle_tblSkin: '<s:Skin width="668" height="136"><t:TaskLadderRow titleId="desc" rail="136"/></s:Skin>' },
};
