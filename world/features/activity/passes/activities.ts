import { Act } from '#wire/Act';
import { Func } from '#wire/Func';
import { UserRecord } from '#wire/UserRecord';
import { type Goods, idsOf } from '#world/content/kit';
import { type Activity, everyDays, Hub } from '../frame/records';
import { freeGoods, paidGoods } from '../ladder/gifts';

const ids = idsOf('activity', 32);

export const ACTIVE_PASS = 2703;
export const WISH_PASS = 2643;
export const COMBAT_PASS = 2653;
export const RAPID_FREE = 166;

/** Sells the paid rewards. The client finds their package in parameter 2. */
const selling = (n: number, price: number) => ({ params: { 2: ids.row(n) }, packs: [{ id: ids.row(n), price }] });

const rapid = { title: 'Rapid Pass', schedule: everyDays(14, 12), showDays: 2, progress: { deed: 'quickFight' } } as const;
const rapidLines = (goodsOf: (step: number) => Goods) =>
  [1, 3, 6, 10, 15, 20].map((goal, step) => ({
    goal,
    title: `Fight ${goal} quick ${goal > 1 ? 'fights' : 'fight'}`,
    goods: goodsOf(step),
  }));

export const activities: Activity[] = [
  {
    id: ACTIVE_PASS,
    title: 'Active Pass',
    schedule: everyDays(14),
    record: UserRecord.activePass,
    ...selling(1, 68),
    tab: { group: Hub.orders, look: ['forest', 'notebook'] },
  },
  {
    id: WISH_PASS,
    title: 'Wish Pass',
    schedule: everyDays(7),
    record: UserRecord.wishFightOrder,
    ...selling(2, 30),
    tab: { group: Hub.passes, look: ['rose', 'fairy-wand'], order: 1 },
  },
  {
    id: COMBAT_PASS,
    title: 'Combat Pass',
    schedule: everyDays(7, 5),
    showDays: 2,
    record: UserRecord.combatFightOrder,
    ...selling(3, 30),
    tab: { group: Hub.passes, look: ['ember', 'crossed-swords'], order: 2 },
  },
  {
    id: RAPID_FREE,
    ...rapid,
    lines: rapidLines(freeGoods),
    tab: { group: Hub.orders, look: ['desert', 'sprint'], getway: Func.quickFight },
  },
  {
    id: Act.rapidPassPaid,
    ...rapid,
    lines: rapidLines(paidGoods),
    params: { 2: ids.row(4) },
    packs: [{ id: ids.row(4), price: 30, diamonds: 0 }],
  },
];
