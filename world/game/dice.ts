/** Chance that can be repeated. Each purpose has a sequence of its own, so that what one feature throws never moves another's luck. */
import { Dice } from '#world/battle/Dice';
import type { Actor } from './Actor';
import type { GameServer } from './GameServer';
import { playerPart, realmPart } from './parts';

const thrownByPlayer = playerPart('dice', (): Record<string, number> => ({}));
const thrownByRealm = realmPart('dice', (): Record<string, number> => ({}));

/** New dice at each call: `diceOf(actor, 'draws').hits(30)`. */
export const diceOf = ({ player }: Actor, purpose: string): Dice => nextDice(thrownByPlayer.of(player), player.id, purpose);

/** Dice for what is nobody's luck in particular. */
export const realmDice = (server: GameServer, purpose: string): Dice => nextDice(thrownByRealm.of(server), server.id, purpose);

/** One of the entries, each as likely as its weight. */
export function pickWeighted<T>(dice: Dice, entries: readonly T[], weightOf: (entry: T) => number): T {
  let left = dice.throw() * entries.reduce((sum, entry) => sum + weightOf(entry), 0);
  return entries.find((entry) => (left -= weightOf(entry)) < 0) ?? entries[0];
}

/** So many different entries, or all of them, in any order. */
export function pickSome<T>(dice: Dice, entries: readonly T[], count: number): T[] {
  const left = [...entries];
  return Array.from({ length: Math.min(count, left.length) }, () => left.splice(dice.between(0, left.length - 1), 1)[0]);
}

function nextDice(thrown: Record<string, number>, owner: number, purpose: string): Dice {
  thrown[purpose] = (thrown[purpose] ?? 0) + 1;
  // FNV-1a
  let seed = 0x811c9dc5;
  for (const letter of `${thrown[purpose]} ${owner} ${purpose}`) seed = Math.imul(seed ^ letter.charCodeAt(0), 0x01000193);
  return new Dice(seed);
}
