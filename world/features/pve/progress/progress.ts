/** A player's progress in the modes with maps. All modes store it here, by map type. */

import type { s_activity_map_item } from '#game/data/tables/s_activity_map';
import { GetNumberFlagOpenDate } from '#game/data/tables/s_activity_map';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { parseActivityMapDetail } from '#wire/Msgh5new';
import { parseActivityMapInfo } from '#wire/MsgVD';
import type { BattleOrder } from '#world/battle/battleReport';
import type { Actor } from '#world/game/Actor';
import { dateOf, weekdayOf } from '#world/game/calendar';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf } from '#world/game/goods';
import { mapOf } from '#world/game/mapModes';
import { playerPart } from '#world/game/parts';
import { sendInParts } from '#world/game/sendInParts';

export interface ModeProgress {
  tries: number;
  boughtToday: number;
  /** The tries that were bought on earlier days and are not used yet. */
  keptTries?: number;
  fightsToday: number;
  lastFightAt: number;
  /** The map that was passed last, and the highest one ever; 0 for none. They differ in modes that start again. */
  passed: number;
  highest: number;
  /** The requests for help that the player has made today. */
  helpsAsked: number;
  /** The victories on the next map, by field from 1. */
  wonFields: Record<number, BattleOrder>;
}

export interface MapProgress {
  fightsToday: number;
  resetsToday: number;
  stars: number;
  /** The date of the first pass, as YYMMDD. */
  passDate: number;
}

export const mapProgress = playerPart('pve/progress', () => ({
  modes: {} as Record<number, ModeProgress>,
  maps: {} as Record<number, MapProgress>,
}));

/** The record of a mode. Change it directly, and then call `tellModes`. A new one has the attempts of a day. */
export function progressIn(actor: Actor, mapType: number): ModeProgress {
  return (mapProgress.of(actor.player).modes[mapType] ??= {
    tries: dailyTriesOf(actor, mapType),
    boughtToday: 0,
    fightsToday: 0,
    lastFightAt: 0,
    passed: 0,
    highest: 0,
    helpsAsked: 0,
    wonFields: {},
  });
}

/** The record of a map. Change it directly, and then call `tellMaps`. */
export const progressOn = ({ player }: Actor, mapId: number): MapProgress =>
  (mapProgress.of(player).maps[mapId] ??= { fightsToday: 0, resetsToday: 0, stars: 0, passDate: 0 });

export const dailyTriesOf = ({ server }: Actor, mapType: number): number => kindOf(server, mapType)?.sk_amount ?? 0;

const kindOf = ({ tables }: GameServer, sk_type: number) =>
  tables.rows<s_activity_map_item & { sk_type: number }>('s_activity_map').find((row) => row.sk_type === sk_type);

/** Whether the mode is open on this weekday and at this hour. */
export function isOpenNow(server: GameServer, mapType: number): boolean {
  const kind = kindOf(server, mapType);
  if (!kind) return false;
  const { hour, minute } = dateOf(server.now);
  const time = 100 * hour + minute;
  return GetNumberFlagOpenDate(kind.sk_open_date, weekdayOf(server.now)) && kind.sk_begin_time <= time && time < kind.sk_end_time;
}

/** The maps of a mode in ascending order. */
export const mapsOfMode = ({ tables }: GameServer, mapType: number): s_sgmap_item[] =>
  tables
    .rows('s_sgmap')
    .filter(({ sk_activity_type }) => sk_activity_type === mapType)
    .sort((a, b) => a.sk_id - b.sk_id);

export const nextMapIn = (actor: Actor, mapType: number): s_sgmap_item | undefined =>
  mapsOfMode(actor.server, mapType).find(({ sk_id }) => sk_id > progressIn(actor, mapType).passed);

/** This works for the maps of all modes, including the main line. */
export function hasPassed(actor: Actor, mapId: number): boolean {
  const type = mapOf(actor.server, mapId)?.sk_activity_type;
  if (type === undefined) return false;
  return (type === MapType.mainLine ? attributeOf(actor.player, Attr.highestMap) : progressIn(actor, type).passed) >= mapId;
}

export function tellModes(actor: Actor, ...mapTypes: number[]): void {
  const records = mapTypes.map((AType) => {
    const own = progressIn(actor, AType);
    return {
      AType,
      RemainAmount: own.tries,
      BuyAmount: own.boughtToday,
      nLastAtkTime: own.lastFightAt,
      nCurMap: own.passed,
      LogMaxMap: own.highest,
      todayFightNum: own.fightsToday,
      nHelpedNum: own.helpsAsked,
      nMultiFieldFlag: Object.keys(own.wonFields).reduce((bits, field) => bits | (1 << (Number(field) - 1)), 0),
    };
  });
  actor.send(parseActivityMapInfo, records);
}

export function tellMaps(actor: Actor, ...mapIds: number[]): void {
  const records = mapIds.map((idMap) => {
    const { fightsToday, resetsToday, stars, passDate } = progressOn(actor, idMap);
    return { idMap, todayFightNum: fightsToday, todayResetNum: resetsToday, nStar: stars, passTime: passDate };
  });
  sendInParts(actor, parseActivityMapDetail, records);
}
