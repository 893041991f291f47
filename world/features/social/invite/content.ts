import type { s_invite_task_item } from '#game/data/tables/s_invite_task';
import { InviteTaskType } from '#game/ui/social/invite/inviteTasks';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import type { Goods } from '#world/content/FeatureContent';
import { type FeatureContent, idsOf, table } from '#world/content/kit';
import { FIRST_MAP } from '#world/content/tables/maps';
import { paidPackages } from '../../shop/pay/packages';
import { templates } from './templates';

const ids = idsOf('social', 10);
const MORWEN = 100500;

/** The package that counts as one invited player. */
export const INVITEE_PACKAGE = 72;

/** The counters of the goals. */
export const InviteGoal = {
  invited: AchieveType.inviteeGift,
  levelTasks: AchieveType.shareKey2First,
  powerTasks: AchieveType.shareKey2Second,
  shares: AchieveType.shareFirst,
  ownLevel: AchieveType.shareSecond,
} as const;

/** The group of goals that no list shows. */
const GROUP = 80;

const byCount = (count: number, goods: Goods) => ({
  row: { sk_type: InviteTaskType.count, sk_cond_val1: count, sk_can_recv_num: 1 },
  goods,
});
const byLevel = (level: number, diamonds: number) => ({
  row: { sk_type: InviteTaskType.level, sk_cond_val1: level, sk_cond_val2: 1, sk_can_recv_num: 3 },
  goods: [[Item.diamonds, diamonds]] as Goods,
});

const tasks = [
  byCount(1, [
    [MORWEN, 1],
    [Item.diamonds, 100],
  ]),
  ...[2, 3, 5, 8, 10, 15, 20, 30].map((count, i) =>
    byCount(count, [i % 2 ? [Item.recruitmentScroll, count] : [Item.diamonds, 50 * count]]),
  ),
  ...[10, 20, 30, 45, 60].map((level) => byLevel(level, 2 * level)),
];

const chain = (counter: number, text: string, steps: readonly number[], goodsOf: (goal: number) => Goods) =>
  steps.map((goal) => ({ counter, text, goal, goods: goodsOf(goal) }));

const goals = [
  ...chain(InviteGoal.invited, 'Follow an invitation', [1], () => [
    [Item.diamonds, 100],
    [Item.recruitmentScroll, 2],
  ]),
  ...chain(InviteGoal.levelTasks, 'Friends rewarded: {0}', [1, 3, 8], (friends) => [[Item.recruitmentScroll, friends]]),
  ...chain(InviteGoal.powerTasks, 'Friends rewarded: {0}', [1, 3, 8], (friends) => [[Item.recruitmentScroll, 2 * friends]]),
  ...chain(InviteGoal.shares, 'Shares made: {0}', [1, 10, 30], (shares) => [[Item.gold, 2000 * shares]]),
  ...chain(InviteGoal.ownLevel, 'Reach level {0}', [20, 40, 60, 80], (level) => [[Item.diamonds, level]]),
];

const taskGift = (i: number) => ids.gift(1 + i);
const goalGift = (i: number) => ids.gift(101 + i);

export const content: FeatureContent = {
  tables: [
    table<s_invite_task_item>(
      's_invite_task',
      ['sk_id'],
      tasks.map(({ row }, i) => ({ sk_id: ids.row(1 + i), sk_cond_val2: 0, ...row, sk_package_id: taskGift(i) })),
    ),
    paidPackages({ [INVITEE_PACKAGE]: { name: 'A Friend in Need', price: 30 } }),
  ],
  goals: Object.fromEntries(
    goals.map(({ counter, goal, text }, i) => [ids.row(101 + i), { group: GROUP, counter, goal, text, gift: goalGift(i) }]),
  ),
  goalWays: { [InviteGoal.shares]: Func.invites, [InviteGoal.ownLevel]: Func.mainLineBattle },
  packages: Object.fromEntries([
    ...tasks.map(({ goods }, i) => [taskGift(i), goods]),
    ...goals.map(({ goods }, i) => [goalGift(i), goods]),
  ]),
  settings: { INVITE_ROLE_MAP: FIRST_MAP + 9, WX_SHARE_CD: 60, BE_INVITEE_LEVEL_LIMIT_H5: 20 },
  functions: {
    [Func.invites]: { name: 'Invitations', desc: 'Bring your friends along.', icon: 'three-friends', level: 27 },
    [LocalAct.share]: { name: 'Sharing', desc: 'Rewards for spreading the word.', icon: 'share', level: 27 },
  },
  references: { 's_invite_task.sk_package_id': 'gift' },
  templates,
  skins: {
    Act_InviteFriend_LevSkin:
      '<s:Skin><t:ShareTasks mood="forest" sign="upgrade" title="Growing Together" text="Each friend who reaches level 30 brings you diamonds."/></s:Skin>',
    Act_InviteFriend_PowerSkin:
      '<s:Skin><t:ShareTasks mood="ember" sign="muscle_up" title="Mighty Friends" text="Each friend who reaches 20,000 power brings you diamonds."/></s:Skin>',
  },
};
