import type { s_godking_contract_group_item } from '#game/data/tables/s_godking_contract_group';
import type { s_godking_contract_task_item } from '#game/data/tables/s_godking_contract_task';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { type FeatureContent, idsOf, table } from '#world/content/kit';
import { heroes } from '#world/content/tables/heroes';
import { DIVINE_SPARK } from '../godKing/content';
import { heroTypes } from '../recruit/chances';

const ids = idsOf('hero', 23);
const floor = (n: number) => mapIdOf(MapType.trialTower, n);

export const CONTRACT_GOAL = 110301;
/** Under this key, each god king's data names the hero that he needs. */
const OF_HIS_CAMP = 1;

type Task = readonly [type: number, ...values: number[]];

const groups: readonly { name: string; godKings: readonly number[]; tasks: readonly Task[] }[] = [
  {
    name: 'Contract of the Elements',
    godKings: [108101, 108102, 108103, 108104],
    tasks: [
      [1, floor(12)],
      [2, Item.breakthroughStone, 200],
      [3, OF_HIS_CAMP, 2, 5],
    ],
  },
  {
    name: 'Contract of Sun and Void',
    godKings: [108100, 108105],
    tasks: [
      [1, floor(25)],
      [4, 100, 1],
      [5, 1, 2, 3, 0],
      [3, OF_HIS_CAMP, 3, 5],
    ],
  },
];

const TASK_GIFT = ids.gift(1);
const GOAL_GIFT = ids.gift(2);

export const content: FeatureContent = {
  tables: [
    table<s_godking_contract_group_item>(
      's_godking_contract_group',
      ['sk_id'],
      groups.map(({ name, godKings, tasks }, i) => ({
        sk_id: i + 1,
        sk_name: name,
        sk_task_num: tasks.length,
        ...Object.fromEntries(godKings.map((type, slot) => [`sk_card_type${slot + 1}`, type])),
      })),
    ),
    table<s_godking_contract_task_item & { sk_group: number }>(
      's_godking_contract_task',
      ['sk_group', 'sk_task_id'],
      groups.flatMap(({ tasks }, group) =>
        tasks.map(([sk_task_type, sk_task_val1, sk_task_val2 = 0, sk_task_val3 = 0, sk_task_val4 = 0], i) => ({
          sk_group: group + 1,
          sk_task_id: i + 1,
          sk_task_type,
          sk_task_val1,
          sk_task_val2,
          sk_task_val3,
          sk_task_val4,
          sk_gift: TASK_GIFT,
        })),
      ),
    ),
    table<{ sk_key: number; sk_godking: number; sk_card_type: number }>(
      's_godking_contract_task_camp',
      ['sk_key', 'sk_godking'],
      groups
        .flatMap(({ godKings }) => godKings)
        .map((type) => ({ sk_key: OF_HIS_CAMP, sk_godking: type, sk_card_type: heroTypes([heroes[type].subCamp ?? 0], 5)[0] })),
    ),
  ],
  functions: {
    [Func.godKingContract]: { name: 'God-King Contract', desc: 'Serve a god king until he joins you.', icon: 'wax-seal', level: 40 },
  },
  packages: {
    [TASK_GIFT]: [
      [Item.contractSeal, 50],
      [DIVINE_SPARK, 20],
      [Item.templeOrb, 2],
    ],
    [GOAL_GIFT]: [
      [Item.diamonds, 300],
      [Item.twilightOrb, 1],
    ],
  },
  goals: Object.fromEntries(
    [2, 5, 7].map((goal) => [
      ids.row(goal),
      { group: 0, counter: CONTRACT_GOAL, goal, text: 'Do {0} tasks for the god kings', gift: GOAL_GIFT },
    ]),
  ),
};
