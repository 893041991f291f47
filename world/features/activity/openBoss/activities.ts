import { OPEN_BOSS_FIGHTS, OPEN_BOSS_TASKS } from '#game/ui/activity/openBoss/openBossActs';
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { type Activity, Hub, type Line, serverDays } from '../frame/records';

const common = { schedule: serverDays(1, 14), showDays: 2, family: OPEN_BOSS_TASKS };

const lines = (title: string, goals: readonly number[], special: number): Line[] =>
  goals.map((goal, n) => ({
    goal,
    title,
    goods: [
      [Item.diamonds, 30 * (n + 1)],
      [special, n + 1],
    ],
  }));

export const activities: Activity[] = [
  {
    ...common,
    id: Act.openBoss,
    title: 'Night Wyrm',
    lines: lines('Deal {0} damage in one fight', [1000, 20_000, 50_000, 100_000], Item.recruitmentScroll),
    tab: { group: Hub.contests, look: ['void', 'dragon-head'], order: 2 },
  },
  { ...common, id: OPEN_BOSS_TASKS, title: 'Wyrm Hunt', tab: { group: Hub.contests, look: ['void', 'scroll-unfurled'], order: 3 } },
  {
    ...common,
    id: OPEN_BOSS_FIGHTS,
    title: 'Wyrm Hunt',
    progress: { deed: 'battleFought', detail: MapType.openServerBoss },
    lines: lines('Fights against the Night Wyrm: {0}', [1, 5, 10], Item.twoHoursOfGold),
  },
];
