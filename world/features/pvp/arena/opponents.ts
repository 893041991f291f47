import type { Actor } from '#world/game/Actor';
import { diceOf, pickSome } from '#world/game/dice';
import { battlePowerOf } from '#world/game/goods';
import { robotIds, robotOf } from '#world/game/robots';

/** An opponent is drawn from this many players, the nearest in power. */
const NEAREST = 5;

/**
 * Returns the ids of three opponents: two of `others`, one stronger and one weaker than the player if there are such, and a robot that can
 * be beaten.
 */
export function drawOpponents(actor: Actor, others: readonly Actor[]): number[] {
  const own = battlePowerOf(actor);
  const dice = diceOf(actor, 'opponents');
  const byDistance = others
    .filter(({ player }) => player !== actor.player)
    .sort((a, b) => Math.abs(battlePowerOf(a) - own) - Math.abs(battlePowerOf(b) - own));
  const draw = (among: readonly Actor[], count: number) => pickSome(dice, among.slice(0, NEAREST), count);
  const stronger = byDistance.filter((other) => battlePowerOf(other) > own);
  const weaker = byDistance.filter((other) => battlePowerOf(other) <= own);
  const players = [...draw(stronger, weaker.length ? 1 : 2), ...draw(weaker, stronger.length ? 1 : 2)];
  const robot = robotIds.findLast((id) => 2 * (robotOf(actor.server.tables, id)?.power ?? 0) <= own) ?? robotIds[0];
  return [...players.map(({ player }) => player.id), robot];
}
