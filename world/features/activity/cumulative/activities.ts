import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import { type Activity, everyDays, Hub } from '../frame/records';
import { suppliesFor, wares } from '../packs/wares';

export const SINGLE_PAYMENT = 10660;
/** The least payment, in units of money. */
export const LEAST_PAYMENT = 68;

const cyclic = {
  schedule: everyDays(7, 6),
  showDays: 1,
  tab: { group: Hub.cyclicTotals, look: ['sea', 'gems'], getway: Func.recharge },
} as const;
const ofTheDay = (getway: number) =>
  ({
    schedule: everyDays(1),
    family: SpareAct.dailyRecharge,
    tab: { group: Hub.rebates, name: 'Daily Total', look: ['desert', 'sunrise'], getway, order: 4 },
  }) as const;

export const activities: Activity[] = [
  {
    ...cyclic,
    id: SpareAct.cyclicRecharge,
    title: 'Weekly Total',
    progress: { deed: 'recharged' },
    lines: [300, 1200, 3000].map((goal) => ({ goal, title: 'Recharge {0} diamonds', goods: suppliesFor(goal / 20) })),
  },
  {
    ...cyclic,
    id: SINGLE_PAYMENT,
    title: 'Single Payment',
    // Parameter 2 is the least payment, parameter 3 the number of payments that count.
    lines: [
      {
        title: 'Pay {0} CNY or more at once',
        goods: wares({ [Item.breakthroughStone]: 200, [Item.heroChest]: 1 }),
        params: { 2: LEAST_PAYMENT, 3: 1 },
      },
    ],
  },
  {
    ...ofTheDay(Func.recharge),
    id: SpareAct.dailyRecharge,
    title: 'Daily Recharge',
    progress: { deed: 'recharged' },
    lines: [60, 300, 680].map((goal) => ({ goal, title: `Recharge ${goal} diamonds today`, goods: suppliesFor(goal / 20) })),
  },
  {
    ...ofTheDay(Func.recruitment),
    id: SpareAct.dailySpending,
    title: 'Daily Spending',
    progress: { deed: 'diamondsSpent' },
    lines: [500, 2000].map((goal) => ({
      goal,
      title: `Spend ${goal} diamonds today`,
      goods: wares({ [Item.gold]: 50 * goal, [Item.breakthroughStone]: goal / 20 }),
    })),
  },
];
