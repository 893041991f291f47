/** Repeatable random numbers. Each purpose has its own sequence, so that one feature does not change the results of another. */
import { Dice } from '#world/battle/Dice';
import type { Actor } from './Actor';
import type { GameServer } from './GameServer';
import { playerPart, realmPart } from './parts';

const thrownByPlayer = playerPart('dice', (): Record<string, number> => ({}));
const thrownByRealm = realmPart('dice', (): Record<string, number> => ({}));

/** Returns new dice at each call: `diceOf(actor, 'draws').hits(30)`. */
export const diceOf = ({ player }: Actor, purpose: string): Dice => nextDice(thrownByPlayer.of(player), player.id, purpose);

/** Dice for events that do not belong to a certain player. */
export const realmDice = (server: GameServer, purpose: string): Dice => nextDice(thrownByRealm.of(server), server.id, purpose);

/** A random entry. The probabilities follow the weights. */
export function pickWeighted<T>(dice: Dice, entries: readonly T[], weightOf: (entry: T) => number): T {
  let left = dice.throw() * entries.reduce((sum, entry) => sum + weightOf(entry), 0);
  return entries.find((entry) => (left -= weightOf(entry)) < 0) ?? entries[0];
}

/** `count` different entries in random order, or all of them if there are fewer. */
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
