import { BLESSING } from '#game/ui/activity/blessing/blessing';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { Goods } from '#world/content/kit';
import { type Activity, type ActivityFile, always, Hub, weekdays } from '../frame/records';

export const CONSOLATION_GIFT: Goods = [[Item.gold, 20000]];

/** A daily task with three goals, each of which brings a ticket. */
const task = (
  id: number,
  title: string,
  getway: number,
  progress: Activity['progress'],
  goals: readonly number[],
  more: Partial<Activity> = {},
): Activity => ({
  id,
  title,
  schedule: always,
  daily: true,
  progress,
  lines: goals.map((goal, i) => ({
    goal,
    goods: [
      [Item.blessingTicket, 1],
      [Item.breakthroughStone, 20 * (i + 1)],
    ],
    params: { 2: STARS },
  })),
  tab: { group: Hub.unlisted, look: ['gold', 'prayer'], getway },
  ...more,
});

/** Those who never pay raise several heroes a day to this star. */
const STARS = 4;

export const activities: Activity[] = [
  { id: BLESSING, title: 'Blessing Raffle', schedule: always, lines: [{ goods: CONSOLATION_GIFT, paidBy: 'rule' }] },
  task(4400, 'Rising Stars', Func.fusionTemple, { deed: 'heroStarredUp', detail: STARS }, [1, 2, 3], { schedule: weekdays(1, 5) }),
  task(4401, 'New Faces', Func.recruitment, { deed: 'heroDrawn' }, [1, 5, 10]),
  task(10100, 'Open Hands', Func.ingotShops, { deed: 'diamondsSpent' }, [20, 500, 2000]),
  task(10101, 'Patronage', Func.rechargeCentre, { deed: 'recharged' }, [60, 300, 980], { schedule: weekdays(6, 7) }),
];

export const entrances: ActivityFile['entrances'] = [
  { func: Func.blessingRaffle, name: 'Blessing', look: ['gold', 'prayer'], time: true, order: 1 },
];
