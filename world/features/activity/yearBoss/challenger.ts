/**
 * The challenger of the hero trial. Each hour he comes to the city of all players who have fought the year boss. Beating him brings fangs.
 */
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { HERO_TRIAL } from '#game/ui/activity/yearBoss/yearBosses';
import { HOUR_S } from '#platform/time/durations';
import { MapType, mapIdOf } from '#wire/MapType';
import { parseHeroNpcInfo } from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import { fightMap } from '#world/game/fight';
import { type Good, give, packageOf } from '#world/game/goods';
import { mapOf } from '#world/game/mapModes';
import { advanceAct, runOf } from '../frame/server';
import { CHALLENGER_PLACES, CHALLENGERS_A_DAY } from './activities';
import { tallyOf } from './standings';

const STAGE = mapIdOf(MapType.heroNpc, 1);
/** The gift bearer visits the same places in the same order. The challenger is this many places ahead of him. */
const PLACES_AHEAD = 7;

const hourOf = ({ now }: Actor): number => Math.floor(now / HOUR_S);

/** The player's state in the trial; undefined if no challenger comes to him. */
function visitOf(actor: Actor) {
  const run = runOf(actor, HERO_TRIAL);
  return run?.isRunning && tallyOf(actor).fights ? run.state : undefined;
}

function mayFight(actor: Actor): boolean {
  const state = visitOf(actor);
  return !!state && state.own.beatenAt !== hourOf(actor) && state.progress < CHALLENGERS_A_DAY;
}

export function tellChallenger(actor: Actor): void {
  const [state, hour] = [visitOf(actor), hourOf(actor)];
  const u32NpcId = state ? 1 + ((hour + PLACES_AHEAD) % CHALLENGER_PLACES) : 0;
  actor.send(parseHeroNpcInfo, { u32NpcId, u32IsKill: Number(state?.own.beatenAt === hour), mapId: STAGE });
}

export function fightChallenger(actor: Actor, map: s_sgmap_item): void {
  refuseUnless(mayFight(actor), 'no challenger can be fought');
  fightMap(actor, map);
}

/** Gives the reward for beating the challenger. If several fights against the same one were started, only the first victory counts. */
export function beatChallenger(actor: Actor): Good[] {
  const state = visitOf(actor);
  if (!state || !mayFight(actor)) return [];
  const goods = packageOf(actor.server, mapOf(actor.server, STAGE)?.sk_boss_gift ?? 0);
  state.own.beatenAt = hourOf(actor);
  give(actor, goods);
  advanceAct(actor, HERO_TRIAL, 1);
  tellChallenger(actor);
  return goods;
}
