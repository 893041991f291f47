import { Act } from '#wire/Act';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type Activity, type ActivityFile, always, type Line } from '../frame/records';

export const PLACES = 20;
export const MOST_JOINS = 2;
export const ROUNDS_A_DAY = 2;
export const TICKETS_A_JOIN = 1;
export const MILESTONES: readonly Line[] = [
  { goal: 5, goods: [[Item.gold, 20000]], paidBy: 'rule' },
  { goal: 10, goods: [[Item.breakthroughStone, 100]], paidBy: 'rule' },
  { goal: 15, goods: [[Item.recruitmentScroll, 1]], paidBy: 'rule' },
];

export const activities: Activity[] = [
  {
    id: Act.treasureRaffle,
    title: 'Treasure Raffle',
    schedule: always,
    params: { 2: PLACES, 3: MOST_JOINS, 4: ROUNDS_A_DAY, 5: TICKETS_A_JOIN },
    // The client ignores the first line. The milestones begin with the second one.
    lines: [{ paidBy: 'rule' }, ...MILESTONES],
  },
];

export const entrances: ActivityFile['entrances'] = [
  { func: Func.nationalTreasure, name: 'Raffle', look: ['sea', 'open-treasure-chest'], time: true, order: 1 },
];
