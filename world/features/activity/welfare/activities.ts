/*
 * Defines four activities that return every fortnight, each with a ladder of goals for one kind of
 * deed. Two of them let the player pick an extra reward for each line. Those two stand in a list
 * of their own, because the gift tables and the claim rules are built from it, and they are then
 * joined with the plain ones.
 */
import { Func } from '#wire/Func';
import { idsOf } from '#world/content/ids';
import { type Activity, everyDays, Hub, type Line } from '../frame/records';
import { suppliesFor } from '../packs/wares';

export const ids = idsOf('activity', 45);

/**
 * The last two digits go into the gift numbers: 57 gives 570 to 572 for three lines. An activity
 * with the same two digits would share these numbers, and so would an eleventh line with the next
 * activity.
 */
export const EUDEMON_GIFTS = 2557;
const RECHARGE_GIFTS = 2564;
/** The group of the eudemon that the lines' titles mention. */
const EMBERWING = 1;

/** The gift that holds the choice of a line. Its id is also the key in the line's parameters. */
export const giftOfLine = (actId: number, index: number): number => ids.gift((actId % 100) * 10 + index);

/**
 * Supplies grow with the position, as suppliesFor gets 3, 6, 9 and 12. Without `params` a line
 * gets an empty set.
 */
const ladder = (title: string, goals: readonly number[], params: (index: number) => Line['params'] = () => ({})): Line[] =>
  goals.map((goal, i) => ({ goal, title, goods: suppliesFor(3 * (i + 1)), params: params(i) }));

/**
 * Twelve days for progress and two for late claims fill the fortnight.
 */
const fortnightly = { schedule: everyDays(14, 12), showDays: 2 };

/**
 * The place of the gift differs: parameter 3 for the eggs, where 2 holds the eudemon group, and
 * parameter 2 for the recharges.
 */
export const withChoices: Activity[] = [
  {
    id: EUDEMON_GIFTS,
    title: 'Hatching Days',
    ...fortnightly,
    progress: { deed: 'eudemonHatched' },
    lines: ladder('In honour of {0}: hatch {1} eggs', [2, 3, 4], (i) => ({ 2: EMBERWING, 3: giftOfLine(EUDEMON_GIFTS, i) })),
    tab: { group: Hub.events, name: 'Hatching', look: ['ember', 'cosmic-egg'], getway: Func.eudemons },
  },
  {
    id: RECHARGE_GIFTS,
    title: 'Your Pick',
    ...fortnightly,
    progress: { deed: 'recharged' },
    lines: ladder('Recharge {0} diamonds', [300, 980, 1980, 3280], (i) => ({ 2: giftOfLine(RECHARGE_GIFTS, i) })),
    tab: { group: Hub.rebates, look: ['rose', 'choice'], getway: Func.rechargeCentre },
  },
];

export const activities: Activity[] = [
  ...withChoices,
  {
    id: 650,
    title: 'Swift Blades',
    ...fortnightly,
    progress: { deed: 'quickFight' },
    lines: ladder('Fight {0} quick fights', [3, 10, 20, 30]),
    tab: { group: Hub.events, name: 'Swift', look: ['noon', 'sprint'], getway: Func.quickFight },
  },
  {
    id: 2568,
    title: 'Big Spender',
    ...fortnightly,
    progress: { deed: 'diamondsSpent' },
    lines: ladder('Spend {0}', [500, 1000, 2500, 4000]),
    tab: { group: Hub.rebates, name: 'Spender', look: ['sea', 'gems'], getway: Func.recruitment },
  },
];
