import type { Actor } from './Actor';
import { Signal } from './additions';
import { dayOf } from './calendar';
import { playerPart } from './parts';

/** The actions of players that tasks, achievements, activities and rankings can count. The meaning of `detail` is in brackets. */
export type Deed =
  // These are counted by the common rules.
  | 'dayPlayed'
  | 'diamondsSpent' // including bound diamonds
  | 'goodsSpent' // [item type]
  | 'goodsGained' // [item type]
  | 'battleWon' // counted when the award is requested [map type]
  | 'battleFought' // the same, won or not [map type]
  | 'dailyPoints' // points from daily tasks
  // These are counted by their features.
  | 'bossBeaten'
  | 'chestEmptied'
  | 'thingUsed' // [item type]
  | 'thingSold'
  | 'quickFight'
  | 'goldTouch'
  | 'mapSwept' // [map type]
  | 'voyageSent'
  | 'voyageFinished'
  | 'heroDrawn' // [kind of draw]
  | 'heroLevelled'
  | 'heroStarredUp' // [the new star]
  | 'heroRecycled'
  | 'equipmentForged'
  | 'runeForged'
  | 'talentPlundered'
  | 'eudemonHatched'
  | 'arenaFight'
  | 'arenaWin'
  | 'shopPurchase' // [shop]
  | 'recharged' // in diamonds
  | 'signedIn'
  | 'chatLine' // [channel]
  | 'friendGift'
  | 'guildBuild'
  | 'guildRedPackageTaken'
  | 'guildHelp';

/** Raised for each deed, after it was counted. */
export const deedDone = new Signal<[deed: Deed, times: number, detail: number]>('deed');

const tallies = playerPart('deeds', (): Partial<Record<Deed, { total: number; today: number; day: number }>> => ({}));

export function countDeed(actor: Actor, deed: Deed, times = 1, detail = 0): void {
  if (times <= 0) return;
  const { total, today } = deedsOf(actor, deed);
  tallies.of(actor.player)[deed] = { total: total + times, today: today + times, day: dayOf(actor.now) };
  deedDone.raise(actor, deed, times, detail);
}

/** How often the player has done something, with any detail. */
export function deedsOf({ player, now }: Actor, deed: Deed): { total: number; today: number } {
  const { total = 0, today = 0, day } = tallies.of(player)[deed] ?? {};
  return { total, today: day === dayOf(now) ? today : 0 };
}
