import { type ActivityFile, Hub } from './records';

/** The city's buttons for the groups that have neither a house nor an icon of their own. */
export const entrances: ActivityFile['entrances'] = [
  { group: Hub.welfare, name: 'Welfare', look: ['rose', 'present'], order: -3 },
  { group: Hub.events, name: 'Events', look: ['noon', 'calendar'], order: -2 },
  { group: Hub.draws, name: 'Fortune', look: ['void', 'clover'], order: -1 },
  { group: Hub.contests, name: 'Contests', look: ['ember', 'podium-winner'] },
  { group: Hub.packs, name: 'Packs', look: ['gold', 'chest'] },
  { group: Hub.rebates, name: 'Rebates', look: ['sea', 'cut-diamond'] },
  { group: Hub.passes, name: 'Passes', look: ['forest', 'ticket'] },
  { group: Hub.weekend, name: 'Weekend', look: ['desert', 'sun'], time: true },
  { group: Hub.spring, name: 'Spring', look: ['ember', 'asian-lantern'], time: true },
];
