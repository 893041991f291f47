import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { type Activity, type ActivityFile, always, everyDays } from '../../activity/frame/records';

export const DAILY_SHARES = 10455;
export const SHARE_REWARDS = 41;

const DIAMONDS_BY_SHARE = [10, 15, 20, 25, 30];

const shares = (count: number) => (count === 1 ? 'Share once' : `Share ${count} times`);

export const activities: Activity[] = [
  {
    id: DAILY_SHARES,
    title: 'Daily Shares',
    schedule: always,
    daily: true,
    params: { 2: DIAMONDS_BY_SHARE.length },
    lines: DIAMONDS_BY_SHARE.map((diamonds, i) => ({ goal: i + 1, title: shares(i + 1), goods: [[Item.diamonds, diamonds]] })),
  },
  {
    id: SHARE_REWARDS,
    title: 'Shares of the Week',
    schedule: everyDays(7),
    lines: [1, 3, 7, 14].map((goal, i) => ({
      goal,
      title: shares(goal),
      goods: [[Item.gold, 5000 * goal], ...(i ? [[Item.recruitmentScroll, i] as const] : [])],
    })),
  },
  { id: LocalAct.share, title: 'Share', entrance: { name: 'Share', look: ['sea', 'share'], order: 7 } },
];

export const entrances: ActivityFile['entrances'] = [{ func: Func.invites, name: 'Invite', look: ['rose', 'three-friends'], order: 6 }];
