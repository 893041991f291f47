import { Act } from '#wire/Act';
import { Func } from '#wire/Func';
import { MapType, mapIdOf } from '#wire/MapType';
import { idsOf } from '#world/content/ids';
import { type Activity, daysFromSetOff, everyDays, Hub } from '../frame/records';
import { suppliesFor } from '../packs/wares';

export const ids = idsOf('activity', 50);

export const THREE_GIFTS = 686;
export const TOWER_GIFT = 2626;
export const SPRING_RECHARGE = 2684;
/** The goals in units of money. */
export const GIFT_GOALS = [98, 328, 648];
export const TOWER_FLOOR = 5;
export const TOWER_PACKAGE = ids.gift(10);

export const activities: Activity[] = [
  {
    id: SPRING_RECHARGE,
    title: 'Spring Recharge',
    schedule: everyDays(14, 7),
    showDays: 1,
    progress: { deed: 'recharged' },
    lines: [300, 980, 3280].map((goal) => ({ goal, title: 'Recharge {0}', goods: suppliesFor(Math.floor(goal / 20)) })),
    tab: { group: Hub.spring, name: 'Recharge', look: ['ember', 'gems'], getway: Func.recharge, order: 9 },
  },
  {
    id: Act.openingPay,
    title: 'Steady Patron',
    schedule: everyDays(14, 10),
    level: 13,
    inOrder: true,
    lines: [1, 3, 7].map((goal) => ({ goal, goods: suppliesFor(6 * goal), params: { 2: 30 } })),
    entrance: { name: 'Patron', look: ['noon', 'laurel-crown'], time: true, order: 6 },
  },
  {
    id: THREE_GIFTS,
    title: "God King's Hoard",
    schedule: daysFromSetOff(7),
    lines: GIFT_GOALS.map((goal, i) => ({ goal, params: { 2: ids.gift(i) }, paidBy: 'itself' })),
    entrance: { func: Func.rechargeGoals686, name: 'Hoard', look: ['gold', 'crown'], time: true, order: 6 },
  },
  {
    id: TOWER_GIFT,
    title: "Climber's Prize",
    schedule: everyDays(14, 3),
    level: 12,
    // Any recharge is enough.
    lines: [{ params: { 2: mapIdOf(MapType.trialTower, TOWER_FLOOR), 3: TOWER_PACKAGE } }],
    entrance: { func: Func.rechargeGoal2626, name: 'Prize', look: ['night', 'stone-tower'], time: true, order: 6 },
  },
];
