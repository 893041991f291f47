import { LocalAct } from '#wire/LocalAct';
import { type Activity, Hub } from '../frame/records';

export const activities: Activity[] = [
  { id: LocalAct.superFlop, title: 'Super Flop', level: 21, tab: { group: Hub.draws, look: ['ember', 'card-random'], order: 7 } },
];
