/** Activities without rewards. They only point to something that the game always offers. */

import { Func } from '#wire/Func';
import type { MoodName } from '#world/content/art/moods';
import type { Params } from '../frame/calendar/Activity';

export interface Guide {
  readonly id: number;
  readonly title: string;
  readonly look: readonly [MoodName, string];
  /** The name of the picture in the page's skin. */
  readonly picture: string;
  readonly params?: Params;
  /** The function to which the page leads; the quick fight unless given. */
  readonly getway?: number;
}

export const NIGHT_RIDE = 2581;

/** These guides share one page, and take turns by week. */
export const welfareGuides: readonly Guide[] = [
  // Hurrying a voyage costs half.
  { id: 656, title: 'Voyage Week', look: ['sea', 'sailboat'], picture: 'yw111_2', params: { 2: 5000 }, getway: Func.voyages },
  { id: 655, title: 'Rune Week', look: ['void', 'rune-stone'], picture: 'yw111_1', getway: Func.runeMergeTab },
  { id: 657, title: 'Mining Week', look: ['desert', 'mining'], picture: 'yw111_3', getway: Func.mine },
  { id: 673, title: 'Hunting Week', look: ['forest', 'hunting-horn'], picture: 'yw111_4' },
  { id: 679, title: 'Guild Week', look: ['ember', 'minotaur'], picture: 'yw111_5', getway: Func.guildBoss },
  { id: 2560, title: 'Harvest Week', look: ['gold', 'wheat'], picture: 'yw111_7' },
];
export const flopGuide: Omit<Guide, 'id'> = { title: 'Card Days', look: ['rose', 'card-random'], picture: 'yw111_8' };

/** These guides also share one page and take turns by week. */
export const quickFightGuides: readonly Guide[] = [
  { id: 639, title: 'Swift Blades', look: ['noon', 'crossed-swords'], picture: 'yw165_1' },
  { id: 2578, title: 'Gold Rush', look: ['gold', 'two-coins'], picture: 'yw165_2' },
  { id: 2579, title: 'Quick Study', look: ['frost', 'open-book'], picture: 'yw165_3' },
  { id: 2580, title: 'Road Loot', look: ['forest', 'swap-bag'], picture: 'yw165_4' },
  { id: NIGHT_RIDE, title: 'Night Ride', look: ['night', 'horse-head'], picture: 'yw111_10' },
];
export const compassGuide: Omit<Guide, 'id'> = { title: 'True North', look: ['desert', 'compass'], picture: 'yw111_6' };
