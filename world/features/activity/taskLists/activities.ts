import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type Activity, everyDays, Hub, roleDays, weekdays } from '../frame/records';

const FRIDAY = 5;
const SUNDAY = 7;

/** Lines with these goals, each with higher rewards than the one before. */
const ladder = (title: string, goals: readonly number[]): Activity['lines'] =>
  goals.map((goal, i) => ({
    goal,
    title,
    goods: [[Item.diamonds, 20 * (i + 1)], [Item.gold, 10_000 * (i + 1)], ...(i ? [[Item.recruitmentScroll, i] as const] : [])],
  }));

/**
 * Both days are shown from Friday on. Their rewards can be claimed until the weekend is over. The client counts down to the day after the start
 * that it is told.
 */
const weekendDay = (id: number, startsOnDay: number): Activity => ({
  id,
  startsOnDay,
  title: 'Weekend Hunt',
  schedule: weekdays(FRIDAY, SUNDAY),
  lines: ladder('', [1, 3, 5]),
  tab: { group: Hub.weekend, look: ['desert', 'hunting-horn'], getway: Func.mainLineBattle },
});

export const SATURDAY_HUNT = 173;
export const SUNDAY_HUNT = 174;

export const activities: Activity[] = [
  {
    id: 692,
    title: 'Holiday Spree',
    schedule: everyDays(7, 5),
    showDays: 1,
    progress: { deed: 'diamondsSpent' },
    lines: ladder('', [100, 500, 1000, 2000]),
    tab: { group: Hub.spring, look: ['ember', 'shopping-bag'], getway: Func.recruitment },
  },
  {
    id: 2665,
    title: 'Call of Heroes',
    schedule: everyDays(14, 12),
    showDays: 2,
    progress: { deed: 'heroDrawn' },
    lines: ladder('Recruit {0} heroes', [5, 20, 40, 60]),
    tab: { group: Hub.goals, look: ['void', 'crystal-ball'], name: 'Recruits', getway: Func.recruitment },
  },
  {
    id: 2667,
    title: 'The Long Road',
    schedule: roleDays(1, 90),
    progress: { deed: 'bossBeaten' },
    lines: ladder('Beat {0} bosses of the main line', [2, 10, 25, 40, 60]),
    tab: { group: Hub.goals, look: ['forest', 'path-distance'], name: 'Long Road', getway: Func.mainLineBattle },
    push: { order: 1, picture: 'push_long_road_jpg', level: 5 },
  },
  weekendDay(SATURDAY_HUNT, 1),
  weekendDay(SUNDAY_HUNT, 2),
];
