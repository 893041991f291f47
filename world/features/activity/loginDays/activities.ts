import { Item } from '#wire/Item';
import { type Activity, everyDays, Hub, type Line } from '../frame/records';
import { giftOfDay, PRESENTS, presentOfDay } from './rewards';

const DAYS_A_WEEK = 7;

/** Login days whose rewards an operation gives. Buying back day k costs 10 k + 10 diamonds. */
const days = (count: number): Line[] =>
  Array.from({ length: count }, (_, i) => ({
    goal: i + 1,
    goods: giftOfDay(i + 1),
    params: { 2: Item.diamonds, 3: 10 * (i + 2) },
    paidBy: 'rule',
  }));

/** Adds the extra gift of the day, and the week cards that it needs. Only one of the line's own rewards is left. */
function withPresent(line: Line, i: number): Line {
  const { cards, gift } = presentOfDay(i + 1);
  return { ...line, goods: line.goods?.slice(0, 1), params: { ...line.params, 4: cards, 5: gift } };
}

const loginDays = (id: number, title: string, lines: Line[], tab: Activity['tab']): Activity => ({
  id,
  title,
  schedule: everyDays(2 * DAYS_A_WEEK, Math.max(lines.length, DAYS_A_WEEK)),
  loginBits: true,
  lines,
  tab,
});

export const activities: Activity[] = [
  loginDays(2696, 'Six Lanterns', days(6), { group: Hub.spring, look: ['ember', 'asian-lantern'], order: 1 }),
  loginDays(2642, 'Daily Wishes', days(5), { group: Hub.events, look: ['night', 'falling-star'] }),
  loginDays(2652, 'Style Week', days(5), { group: Hub.events, look: ['rose', 'cape'] }),
  loginDays(642, 'Festival Days', days(DAYS_A_WEEK), { group: Hub.events, look: ['gold', 'party-flags'] }),
  loginDays(666, 'New Dawn', days(3), { group: Hub.events, look: ['noon', 'sunrise'] }),
  loginDays(PRESENTS, 'Login Presents', days(DAYS_A_WEEK).map(withPresent), { group: Hub.events, look: ['forest', 'present'] }),
];
