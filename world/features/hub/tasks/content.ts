import type { s_achieve_op_item } from '#game/data/tables/s_achieve_op';
import type { s_main_quest_item } from '#game/data/tables/s_main_quest';
import { TaskType } from '#game/model/TaskMgr';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, fill, type Goods, idsOf, table } from '#world/content/kit';
import { equipType } from '#world/content/tables/equipment';
import { Counter } from '#world/content/tables/goals';

const ids = idsOf('hub', 0);
const FIGHT_THE_BOSS = 15;

/** The counters of the tasks, in addition to the one for maps in a chapter. */
export const TaskCounter = {
  bosses: 130001,
  level: 130002,
  chestsEmptied: 130011,
  heroesLevelled: 130012,
  heroesRecruited: 130013,
  quickFights: 130014,
  equipmentForged: 130015,
  arenaFights: 130016,
  trialTower: 130017,
  temple: 130018,
  voidTower: 130019,
  heroesLinedUp: 130021,
  autoBattle: 220224,
} as const;

interface Task {
  readonly counter: number;
  readonly goal: number;
  readonly text: string;
  readonly reward: Goods;
}

const gold = (amount: number): Goods => [[Item.gold, amount]];
const diamonds = (amount: number): Goods => [[Item.diamonds, amount]];
/** For the next levels of the heroes. Without them, the guards become too strong. */
const training = (amount: number): Goods => [
  [Item.heroExperience, amount],
  [Item.gold, amount],
];
/** Heroes need these beyond level 20. The first heroes reach that after half an hour. */
const stones = (amount: number): Goods => [[Item.breakthroughStone, amount]];

const eggs = (amount: number): Goods => [[Item.emberEgg, amount]];

const map = (chapter: number, number: number, reward: Goods): Task => ({
  counter: Counter.mapInChapter,
  goal: 100 * chapter + number,
  text: `Pass map ${chapter}-${number}`,
  reward,
});
const bosses = (goal: number, reward: Goods): Task => ({ counter: TaskCounter.bosses, goal, text: 'Beat {0} bosses', reward });
/** These count the floors and gates that the player has passed. */
const floor = (goal: number, reward: Goods): Task => ({
  counter: TaskCounter.trialTower,
  goal,
  text: 'Climb {0} tower floors',
  reward,
});
const gate = (goal: number, reward: Goods): Task => ({
  counter: TaskCounter.temple,
  goal,
  text: 'Clear {0} temple maps',
  reward,
});
const voidFloor = (goal: number, reward: Goods): Task => ({
  counter: TaskCounter.voidTower,
  goal,
  text: 'Climb {0} void floors',
  reward,
});
const level = (goal: number, reward: Goods): Task => ({ counter: TaskCounter.level, goal, text: 'Reach level {0}', reward });
const once = (counter: number, text: string, forTheNext: Goods = []): Task => ({
  counter,
  goal: 1,
  text,
  reward: [...diamonds(20), ...forTheNext],
});
/** The material for one piece of equipment. A new player has only different pieces in his bag. */
const threeBlades: Goods = [[equipType(1, 1, 1), 3]];

const mainTasks = [
  map(1, 1, gold(500)),
  bosses(3, gold(800)),
  level(2, diamonds(10)),
  map(1, 6, gold(1200)),
  bosses(8, gold(1500)),
  level(4, diamonds(10)),
  map(2, 2, gold(2000)),
  bosses(14, gold(2500)),
  map(2, 6, gold(3000)),
  level(8, diamonds(20)),
  bosses(18, stones(50)),
  map(3, 1, stones(100)),
  bosses(23, stones(50)),
  level(10, diamonds(20)),
  map(3, 6, stones(100)),
  bosses(28, training(20_000)),
  map(4, 2, stones(100)),
  level(13, [...diamonds(20), ...eggs(2)]),
  bosses(36, training(40_000)),
  map(4, 9, diamonds(50)),
  level(15, [...diamonds(30), ...eggs(1)]),
  bosses(42, training(50_000)),
  map(5, 4, stones(200)),
  level(16, diamonds(30)),
  bosses(47, training(60_000)),
  map(5, 10, diamonds(50)),
  level(17, diamonds(30)),
  map(6, 3, stones(200)),
  level(18, diamonds(40)),
  map(6, 6, training(80_000)),
  level(19, diamonds(40)),
  map(6, 10, diamonds(100)),
  // The road ends here, and the towers, the temple and the void go on. Each of these levels opens something, or at least a place for a eudemon.
  level(35, diamonds(100)),
  floor(20, diamonds(100)),
  level(40, diamonds(150)),
  gate(10, diamonds(100)),
  floor(25, diamonds(150)),
  level(45, diamonds(150)),
  gate(25, diamonds(150)),
  level(50, diamonds(150)),
  voidFloor(5, diamonds(150)),
  floor(30, diamonds(200)),
  level(55, diamonds(150)),
  voidFloor(10, diamonds(200)),
  gate(50, diamonds(200)),
  ...[60, 70, 80, 90, 100].map((goal) => level(goal, diamonds(150))),
];

const guidedTasks = [
  once(TaskCounter.heroesLevelled, 'Level up a hero'),
  once(TaskCounter.chestsEmptied, 'Empty the chest'),
  once(TaskCounter.heroesRecruited, 'Recruit a hero'),
  once(TaskCounter.quickFights, 'Try a quick fight', threeBlades),
  once(TaskCounter.equipmentForged, 'Merge equipment', threeBlades),
  // The arena opens then.
  level(9, diamonds(20)),
  once(TaskCounter.arenaFights, 'Fight in the arena'),
];

const tasks = [
  ...mainTasks.map((task, order) => ({ ...task, type: TaskType.bar1, order })),
  ...guidedTasks.map((task, order) => ({ ...task, type: TaskType.bar2, order })),
].map((task, n) => ({ ...task, id: ids.row(n + 1), gift: ids.gift(n + 1) }));

/** The id of the goal of the first task with this counter. */
export const goalOf = (counter: number): number => tasks.find((task) => task.counter === counter)?.id ?? 0;

const AUTO_BATTLE_GIFT = ids.gift(100);
/** It has no task, but who has reached it needs no guide to the line-up. */
export const THREE_LINED_UP = ids.row(101);

export const content: FeatureContent = {
  tables: [
    table<s_main_quest_item>(
      's_main_quest',
      ['sk_id'],
      tasks.map(({ id, type, order, gift, counter, goal }) => ({
        sk_id: id,
        sk_type: type,
        sk_order: order,
        sk_gift_id: gift,
        sk_achieve_id1: counter,
        sk_achieve_val1: goal,
      })),
    ),
    table<s_achieve_op_item>(
      's_achieve_op',
      ['sk_typeAch'],
      [Counter.mapInChapter, TaskCounter.bosses].map((sk_typeAch) => ({
        sk_typeAch,
        sk_op: FIGHT_THE_BOSS,
        sk_brief: 0,
        sk_guide_type: 0,
      })),
    ),
  ],
  goalWays: { [TaskCounter.autoBattle]: Func.mainLineBattle },
  goals: {
    // The task itself has a reward, so its goal has none.
    ...Object.fromEntries(
      tasks.map(({ id, counter, goal, text }) => [id, { group: AchieveGroup.mainQuest, counter, goal, text, gift: 0 }]),
    ),
    [ids.row(100)]: {
      group: AchieveGroup.achievements,
      counter: TaskCounter.autoBattle,
      goal: 1,
      text: 'Let your heroes fight on by themselves',
      gift: AUTO_BATTLE_GIFT,
    },
    [THREE_LINED_UP]: { group: AchieveGroup.mainQuest, counter: TaskCounter.heroesLinedUp, goal: 3, text: 'Line up three heroes', gift: 0 },
  },
  packages: { ...Object.fromEntries(tasks.map(({ gift, reward }) => [gift, reward])), [AUTO_BATTLE_GIFT]: diamonds(20) },
  templates: {
    /** The task of type `n` in the task bar. */
    Task: ({ n, sign }) => `
      <s:Group id="g_task${n}" width="350" height="52" touchChildren="false" visible="false" includeInLayout="false">
        <s:Image source="ui_pill_png" ${fill}/>
        <s:Image source="sign_${sign}_png" left="12" verticalCenter="0" width="36" height="36"/>
        <t:Text id="txt_task${n}" tone="light" size="22" left="56" right="84" verticalCenter="0" maxLines="1"/>
        <t:Text id="prg_task${n}" tone="gold" size="22" right="18" verticalCenter="0"/>
        <t:Dot id="flag_task${n}" right="-6" top="-6"/>
      </s:Group>`,
  },
};
