/** The functions with which modes start fights. See "Fights" in docs/rules.md. */
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FormType } from '#wire/FormType';
import { type BattleOrder, type BattleReport, endOfReport, fightBattle, type Occasion, type Pairing } from '#world/battle/battleReport';
import { wounded } from '#world/battle/health';
import type { Health, LineUp } from '#world/battle/rules';
import type { Actor } from './Actor';
import { diceOf, realmDice } from './dice';
import { refuseUnless } from './Feature';
import type { GameServer } from './GameServer';
import type { Good } from './goods';
import { guardsOf } from './guards';
import { lineUpOf } from './lineUps';
import type { Award } from './Player';
import { keepReport } from './replays';
import { robotOf } from './robots';

/** How many awards are stored for each player. Older ones are deleted. */
const MOST_AWARDS = 20;
const MOST_SEED = 2 ** 30;

export interface FightOptions {
  /** The remaining HP of both sides from earlier fights. */
  readonly health?: { readonly left?: Health; readonly right?: Health };
  /** The number of rounds after which the attacker loses; 20 by default. */
  readonly rounds?: number;
  /** Whether the report is stored for replays, with the id `Outcome.idReport`. */
  readonly keep?: boolean;
}

export interface BattleOptions extends FightOptions, Pick<Award, 'mapType' | 'data'> {
  /** The reward for a victory, which the player gets when he requests the award. Modes with their own `answerAward` ignore it. */
  readonly prize?: readonly Good[];
}

export interface Outcome extends BattleReport {
  readonly order: BattleOrder;
  /** The id of the stored report; 0 if it was not stored. */
  readonly idReport: number;
  /** The HP that the right side has lost, and the left one, in all fights together. */
  readonly dealt: number;
  readonly taken: number;
  /** The remaining HP of both sides after the last fight. `fights` has them for each fight. */
  readonly health: { readonly left: Health; readonly right: Health };
}

/** A `FormType` or line-up, or a list with one for each field. */
type Sides = number | LineUp | readonly (number | LineUp)[];

/**
 * Lets the player fight the guards of a map. `form` is his formation, by default the main one. With a list, he fights on several fields in
 * one battle, beginning with `field`.
 *
 * ```ts
 * const { won, dealt, health } = fightMap(session, map, { form: FormType.elementTower1, health: { right: boss.health } });
 * ```
 */
export function fightMap(actor: Actor, map: s_sgmap_item, options: BattleOptions & { form?: Sides; field?: number } = {}): Outcome {
  const pairings = lineUpsOf(actor, options.form).map((left, i) => {
    const field = (options.field || 1) + i;
    return { left, right: guardsOf(actor.server, map, field), field };
  });
  return fight(actor, { mapId: map.sk_id }, pairings, options);
}

/**
 * Lets the player fight a robot or another player of any server. `topType` is a `ReportType`. The opponent defends with `against`, by
 * default with the same types of formations as the player.
 */
export function fightPlayer(
  actor: Actor,
  idTarget: number,
  topType: number,
  options: BattleOptions & { form?: Sides; against?: Sides } = {},
): Outcome {
  const { world, tables } = actor.server;
  const lefts = lineUpsOf(actor, options.form);
  const kinds = [options.form ?? FormType.main].flat().map((form) => (typeof form === 'number' ? form : FormType.main));
  const robot = robotOf(tables, idTarget);
  const other = robot ? undefined : world.actorOf(idTarget);
  const rights = other ? lineUpsOf(other, options.against ?? kinds) : robot && [robot];
  refuseUnless(rights && idTarget !== actor.player.id, `${idTarget} is nobody to fight`);
  const pairings = lefts.map((left, i) => ({ left, right: rights[i] ?? rights[0] }));
  return fight(actor, { idTarget, topType }, pairings, options);
}

/** Runs a battle between any line-ups for the player. He gets the report, and the award is stored until he requests it. */
export function fight(actor: Actor, occasion: Occasion, pairings: readonly Pairing[], options: BattleOptions = {}): Outcome {
  const { player, server } = actor;
  const id = server.newId();
  const seed = diceOf(actor, 'battles').between(1, MOST_SEED);
  const outcome = play(server, { occasion, fights: pairings, seed, idBattle: id, idAward: id }, options);
  const { won, dealt, idReport } = outcome;
  const { mapType, prize, data } = options;
  for (const old of Object.keys(player.awards).slice(0, 1 - MOST_AWARDS)) delete player.awards[Number(old)];
  player.awards[id] = { mapId: 'mapId' in occasion ? occasion.mapId : 0, mapType, won, dealt, idReport, prize, data };
  for (const frame of outcome.frames) actor.sendFrame(frame);
  return outcome;
}

/** Runs a battle without a viewer and without an award, such as a round of a tournament. Its report is stored unless `keep` is false. */
export function fightOffstage(server: GameServer, occasion: Occasion, pairings: readonly Pairing[], options: FightOptions = {}): Outcome {
  const seed = realmDice(server, 'battles').between(1, MOST_SEED);
  return play(server, { occasion, fights: pairings, seed, idBattle: server.newId(), idAward: 0 }, { keep: true, ...options });
}

/**
 * Refuses a request for a battle. The client waits for this before it sends another one. `answer(wire.CreateCSBattle, run, refuseFight)`
 */
export function refuseFight(actor: Actor): void {
  actor.sendFrame(endOfReport(0, false));
}

const lineUpsOf = (actor: Actor, sides: Sides = FormType.main): LineUp[] =>
  [sides].flat().map((side) => (typeof side === 'number' ? lineUpOf(actor, side) : side));

/** The round that the client announces for fights on this map. */
function berserkRoundOf({ tables }: GameServer, occasion: Occasion): number {
  const map = 'mapId' in occasion ? tables.row<s_sgmap_item>('s_sgmap', { sk_id: occasion.mapId }) : undefined;
  return map ? ZX_GLOBAL.GetBattleRageBeginRound(map.sk_activity_type) : 0;
}

function play(server: GameServer, unhurt: BattleOrder, { health = {}, rounds, keep }: FightOptions): Outcome {
  const hurt = (side: LineUp, left?: Health) => (left ? wounded(side, left) : side);
  const pairings = unhurt.fights.map((pair) => ({ ...pair, left: hurt(pair.left, health.left), right: hurt(pair.right, health.right) }));
  const isManned = ({ fighters }: LineUp) => Object.keys(fighters).length > 0;
  refuseUnless(pairings.length && pairings.every(({ left, right }) => isManned(left) && isManned(right)), 'a side has nobody left');
  const order = { ...unhurt, fights: pairings, rounds, berserkFrom: berserkRoundOf(server, unhurt.occasion), time: server.now };
  const report = fightBattle(order);
  const sum = (of: 'dealt' | 'taken') => report.fights.reduce((total, one) => total + one[of], 0);
  const idReport = keep ? keepReport(server, order) : 0;
  return { ...report, order, idReport, dealt: sum('dealt'), taken: sum('taken'), health: report.fights[pairings.length - 1].health };
}
