/** The rules that all map modes share: the order of maps, attempts, first-clear gifts, sweeps and bought attempts. */

import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { CreateSacrifice, OnSacrificeRet } from '#wire/MsgCard2';
import { CreateSweepMap, OnSweepMapRet } from '#wire/MsgVD';
import type { BattleOrder } from '#world/battle/battleReport';
import type { Actor } from '#world/game/Actor';
import type { Addition } from '#world/game/additions';
import { Contributions, Signal } from '#world/game/additions';
import { packedDate } from '#world/game/calendar';
import { countDeed } from '#world/game/deeds';
import type { Answer, RequestOf } from '#world/game/Feature';
import { answerCase, refuseUnless } from '#world/game/Feature';
import { fightMap } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { reachGoal } from '#world/game/goals';
import type { Good } from '#world/game/goods';
import { attributeOf, give, inGroup, packageOf, take } from '#world/game/goods';
import { answerAward, answerBattle, mapOf } from '#world/game/mapModes';
import { playerPart } from '#world/game/parts';
import { holdRecord } from '#world/game/replays';
import type { Session } from '#world/game/Session';
import { fightForOther, withdrawCalls } from '../seekHelp/calls';
import { nextPrice } from './prices';
import { hasPassed, isOpenNow, nextMapIn, progressIn, progressOn, tellMaps, tellModes } from './progress';

/** Describes a mode. */
export interface MapMode {
  readonly type: number;
  /** The `FormType` of the first field; further fields use the next ones. Without it, the main formation is used. */
  readonly form?: number;
  /** The counter for its clearance steps, whose goals are map ids. */
  readonly goal?: number;
  /** The number of attempts that a victory uses up; 0 if this is left out. */
  readonly triesToWin?: number;
  /** Whether the attempts are not refilled at midnight, because the mode does this itself. */
  readonly keepsTries?: boolean;
  /** Whether maps can be fought again after they were passed. Then they bring `sk_activity_gift`. */
  readonly canRepeat?: boolean;
  /**
   * Maps from `from` on can be swept after they were passed. A sweep brings `sk_sweep_gift`, or `sk_activity_gift`, and uses up `tries`
   * attempts, by default 1.
   */
  readonly sweep?: { readonly from?: number; readonly tries?: number };
  /** The buy type for attempts. They cost unbound diamonds, unless `currency` is another item. */
  readonly buy?: { readonly buyType: number; readonly limit: (actor: Actor) => number; readonly currency?: number };
  /** Further conditions for a fight or a sweep. The function refuses the request if they are not satisfied. */
  readonly check?: (actor: Actor, map: s_sgmap_item) => void;
  /** Whether a victory can be the record of its map. If this is left out, each can. */
  readonly canBeRecord?: (victory: BattleOrder) => boolean;
  /** Called when a map was won and the client requests the award of the fight. */
  readonly onWon?: (actor: Actor, map: s_sgmap_item, outcome: BattleOrder) => void;
  /** Gives the winner objects whose ids the result has to contain, such as time-limited pieces. */
  readonly drop?: (actor: Actor, map: s_sgmap_item) => void;
}

/** The modes whose record is sent at the login and reset each day. A mode with its own rules adds only `{ type }`. */
export const mapModes = new Contributions<MapMode>('map modes');

/** Raised when a player has passed a map for the first time. */
export const mapPassed = new Signal<[map: s_sgmap_item]>('map passed');

export const SWEEP_GAINS = 41;
const BATTLE_GAINS = 40;
const MOST_SWEEPS = 100;

/** The victories of a player for which the client has not requested an award yet, by map. */
const victories = playerPart('pve/victories', (): Record<number, { field: number; order: BattleOrder }> => ({}));

export const modeOf = (server: GameServer, mapType: number): MapMode | undefined =>
  mapModes.all(server).find(({ type }) => type === mapType);

/**
 * All answers and additions for these modes.
 *
 * ```ts
 * const { answers, adds } = rulesOfModes({ type: MapType.trialTower, goal: 220044, sweep: { from: 2700005 } });
 * ```
 */
export function rulesOfModes(...modes: MapMode[]): { answers: Answer[]; adds: Addition[] } {
  return { answers: modes.flatMap(answersOf), adds: modes.map((mode) => mapModes.add(mode)) };
}

/** The mode of a swept map, which distinguishes the cases of `CreateSweepMap`. Modes that answer it themselves use this, too. */
export const bySweptMode = ({ server }: Session, { mapId }: { mapId: number }): number => mapOf(server, mapId)?.sk_activity_type ?? -1;

export const refuseSweep = (session: Session, { mapId }: { mapId: number }): void => session.send(OnSweepMapRet, { mapId, suc: 0 });

/** Sells the attempts of a mode. Modes that answer fights themselves use this, too. */
export const answerBuying = (mode: MapMode): Answer =>
  answerCase(CreateSacrifice, 'buyType', mode.buy?.buyType ?? [], (session, { count }) => buyTries(session, mode, count));

function answersOf(mode: MapMode): Answer[] {
  const answers = [
    answerBattle(mode.type, (session, map, { field, idEvent }) =>
      idEvent ? fightForOther(session, map, idEvent) : fightField(session, mode, map, field || 1),
    ),
    answerAward(mode.type, (session, award, seenOut) => (award.won && seenOut ? winField(session, mode, award.mapId) : [])),
  ];
  if (mode.sweep)
    answers.push(answerCase(CreateSweepMap, bySweptMode, mode.type, (session, request) => sweep(session, mode, request), refuseSweep));
  if (mode.buy) answers.push(answerBuying(mode));
  return answers;
}

// ---- fights

export function checkOpen(actor: Actor, mode: MapMode, map: s_sgmap_item): void {
  refuseUnless(isOpenNow(actor.server, mode.type), `map type ${mode.type} is closed now`);
  refuseUnless(attributeOf(actor.player, Attr.teamLevel) >= map.sk_need_lev, `map ${map.sk_id} needs a higher level`);
  refuseUnless(!map.sk_need_pass_map || hasPassed(actor, map.sk_need_pass_map), `map ${map.sk_id} needs another one first`);
  mode.check?.(actor, map);
}

const fieldsOf = (map: s_sgmap_item) => map.sk_battle_field_num || 1;

const mayWin = (actor: Actor, mode: MapMode, map: s_sgmap_item) =>
  (map === nextMapIn(actor, mode.type) || (!!mode.canRepeat && hasPassed(actor, map.sk_id))) &&
  progressIn(actor, mode.type).tries >= (mode.triesToWin ?? 0) &&
  hasFightsLeft(actor, map, 1);

const hasFightsLeft = (actor: Actor, { sk_id, sk_atk_num }: s_sgmap_item, count: number) =>
  !sk_atk_num || progressOn(actor, sk_id).fightsToday + count <= sk_atk_num;

function fightField(session: Session, mode: MapMode, map: s_sgmap_item, field: number): void {
  checkOpen(session, mode, map);
  const own = progressIn(session, mode.type);
  refuseUnless(mayWin(session, mode, map), `map ${map.sk_id} is out of order, or no try is left`);
  refuseUnless(field <= fieldsOf(map) && !own.wonFields[field], `field ${field} is not to be won`);
  const { won, order } = fightMap(session, map, { form: (mode.form ?? FormType.main) + field - 1, field });
  own.lastFightAt = session.now;
  if (won) victories.of(session.player)[map.sk_id] = { field, order };
}

/** A map can be won twice before the client requests an award, so all conditions are checked again. */
function winField(session: Session, mode: MapMode, mapId: number): Good[] {
  const map = mapOf(session.server, mapId);
  const victory = victories.of(session.player)[mapId];
  delete victories.of(session.player)[mapId];
  if (!map || !victory || !mayWin(session, mode, map)) return [];
  const own = progressIn(session, mode.type);
  own.wonFields[victory.field] = victory.order;
  const orders = Object.values(own.wonFields);
  if (orders.length < fieldsOf(map)) {
    tellModes(session, mode.type);
    return [];
  }
  own.wonFields = {};
  own.tries -= mode.triesToWin ?? 0;
  if (mode.canBeRecord?.(victory.order) ?? true) holdRecord(session, mapId, ...orders);
  mode.onWon?.(session, map, victory.order);
  countFights(session, map, 1);
  const goods = hasPassed(session, mapId) ? packageOf(session.server, map.sk_activity_gift) : passMap(session, map);
  withdrawCalls(session, mapId);
  // The list in the award has no ids, and would replace the gains. So a mode with `drop` shows everything as gains.
  inGroup(session, mode.drop ? BATTLE_GAINS : 0, () => {
    mode.drop?.(session, map);
    give(session, goods);
  });
  tellModes(session, mode.type);
  return mode.drop ? [] : goods;
}

function countFights(actor: Actor, map: s_sgmap_item, count: number): void {
  progressIn(actor, map.sk_activity_type).fightsToday += count;
  if (!map.sk_atk_num) return;
  progressOn(actor, map.sk_id).fightsToday += count;
  tellMaps(actor, map.sk_id);
}

/**
 * Marks a map as passed, whoever has fought for it. Returns the first-clear gift, which the caller has to give; it is empty if the player
 * has passed the map before. The caller also has to call `tellModes` at the end.
 */
export function passMap(actor: Actor, map: s_sgmap_item): Good[] {
  const isFirst = map.sk_id > progressIn(actor, map.sk_activity_type).highest;
  placeOn(actor, map);
  if (!isFirst) return [];
  progressOn(actor, map.sk_id).passDate = packedDate(actor.now);
  tellMaps(actor, map.sk_id);
  mapPassed.raise(actor, map);
  return packageOf(actor.server, map.sk_boss_gift);
}

/**
 * Makes a map the last one that the player has passed, without any gift. This is for residents, long-time players and the start of tests.
 */
export function placeOn(actor: Actor, { sk_id, sk_activity_type: type }: s_sgmap_item): void {
  const own = progressIn(actor, type);
  Object.assign(own, { passed: sk_id, highest: Math.max(own.highest, sk_id), wonFields: {} });
  const goal = modeOf(actor.server, type)?.goal;
  if (goal) reachGoal(actor, goal, sk_id);
}

// ---- sweeps and bought attempts

function sweep(session: Session, mode: MapMode, { mapId, count }: RequestOf<typeof CreateSweepMap>): void {
  const { from = 0, tries = 1 } = mode.sweep ?? {};
  const map = mapOf(session.server, mapId);
  const own = progressIn(session, mode.type);
  refuseUnless(map && mapId >= from && hasPassed(session, mapId), `map ${mapId} cannot be swept`);
  checkOpen(session, mode, map);
  refuseUnless(count >= 1 && count <= MOST_SWEEPS, `${count} is no number of sweeps`);
  refuseUnless(own.tries >= count * tries && hasFightsLeft(session, map, count), 'no try left');
  own.tries -= count * tries;
  countFights(session, map, count);
  for (let n = 0; n < count; n++) give(session, packageOf(session.server, map.sk_sweep_gift || map.sk_activity_gift), SWEEP_GAINS);
  countDeed(session, 'mapSwept', count, mode.type);
  tellModes(session, mode.type);
  session.send(OnSweepMapRet, { mapId, suc: 1 });
}

function buyTries(session: Session, { type, buy }: MapMode, count: number): void {
  const own = progressIn(session, type);
  refuseUnless(buy && count >= 1 && own.boughtToday + count <= buy.limit(session), 'no more tries are sold today');
  for (let n = 0; n < count; n++)
    take(session, [{ itemType: buy.currency ?? Item.diamonds, amount: nextPrice(session.server, buy.buyType, own.boughtToday++) }]);
  own.tries += count;
  tellModes(session, type);
  session.send(OnSacrificeRet, { eType: buy.buyType, rate: 1, suc: 1 });
}
