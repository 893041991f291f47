import { DICE_RANKING } from '#game/ui/activity/dice/board';
import { Item } from '#wire/Item';
import { type Activity, everyDays, Hub, type Tab } from '../frame/records';

export const ROUNDS = 10454;
export const VOYAGERS = 660;
export const RECHARGE = 694;
export const KIND_RANKING = 676;
/** The group of the eudemon Frostmane. */
export const RANKED_GROUP = 2;
/** The end of the first round of a day (HHMM), and the hours of each further round. */
export const [FIRST_ROUND_END, ROUND_HOURS] = [1200, 6];

const [oddWeeks, evenWeeks] = [everyDays(14, 7), everyDays(14, 7, 8)];

const ranking = (id: number, title: string, look: Tab['look'], more: Partial<Activity>): Activity => ({
  id,
  title,
  schedule: oddWeeks,
  tab: { group: Hub.contests, look, order: 5 },
  ...more,
});

export const activities: Activity[] = [
  ranking(658, 'Top Recruiters', ['void', 'crystal-ball'], { progress: { deed: 'heroDrawn' } }),
  ranking(659, 'Arena Victors', ['ember', 'crossed-swords'], { progress: { deed: 'arenaWin' } }),
  ranking(VOYAGERS, 'Top Voyagers', ['sea', 'galleon'], { schedule: evenWeeks }),
  ranking(661, 'Quick Blades', ['desert', 'stopwatch'], { progress: { deed: 'quickFight' }, schedule: evenWeeks }),
  ranking(ROUNDS, 'Gold Rush', ['gold', 'gold-bar'], { params: { 1: FIRST_ROUND_END, 2: ROUND_HOURS } }),
  ranking(2608, 'Big Spenders', ['rose', 'cut-diamond'], { progress: { deed: 'diamondsSpent' }, schedule: evenWeeks }),
  ranking(RECHARGE, 'Top Patrons', ['gold', 'gems'], {}),
  ranking(DICE_RANKING, 'Dice Race', ['forest', 'rolling-dices'], { params: { 2: 2300 }, schedule: everyDays(7) }),
  ranking(4430, 'Power Race', ['ember', 'muscle-up'], {}),
  ranking(2585, 'Tower Champions', ['noon', 'laurel-crown'], { schedule: evenWeeks }),
  ranking(2587, 'Magic Callers', ['night', 'magic-swirl'], {
    progress: { deed: 'goodsSpent', detail: Item.callingStone },
    schedule: everyDays(7),
  }),
  ranking(KIND_RANKING, 'Finest Beast', ['frost', 'wolf-head'], { params: { 3: RANKED_GROUP } }),
];
