/** A player's expedition of today, and the messages about it. */

import type { s_activity_map_item } from '#game/data/tables/s_activity_map';
import type { s_getway_detail_item } from '#game/data/tables/s_getway_detail';
import type { s_ms_expedition_robot_item } from '#game/data/tables/s_ms_expedition_robot';
import {
  difficultyOf,
  EASY,
  MAX_MS_EXPEDITION_MAP_NUM,
  MS_EXPEDITION_SPECIAL_BOX_MAX_NUM,
  RANKS,
} from '#game/ui/pve/expedition/difficulties';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import type { GivenOf } from '#wire/layout';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgCommon';
import { type loanCard, parseUserMSLoanCardInfo } from '#wire/MsgVD';
import type { Health, LineUp } from '#world/battle/rules';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { dateOf } from '#world/game/calendar';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf } from '#world/game/goods';
import { lineUpOf } from '#world/game/lineUps';
import type { Hero } from '#world/game/Player';
import { playerPart } from '#world/game/parts';
import { levelOf } from '#world/game/power';
import { robotOf } from '#world/game/robots';

/** The player's progress in one difficulty. */
export interface Road {
  curMap: number;
  /** The ids by map; empty until the opponents are found. */
  opponents: number[];
  matchedAt: number;
  /** The HP of the current opponent. */
  health: Health;
  /** The skills by map; 0 if none was gained there. */
  skills: number[];
  offer: number[];
  /** The numbers of purchases by box. */
  bought: number[];
}

/** A copy of another player's hero. */
export interface Loan {
  readonly idOwner: number;
  readonly hero: Hero;
}

export interface Journey {
  /** Copies of the heroes as they were at the start; empty until then. */
  party: Hero[];
  health: Health;
  /** The eudemons of his first fight. They are used in all later fights. */
  eudemons: number[] | null;
  hired: Loan | null;
  lent: Loan | null;
  roads: Record<number, Road>;
}

const zeros = (count: number): number[] => new Array<number>(count).fill(0);

const newRoad = (): Road => ({
  curMap: 1,
  opponents: [],
  matchedAt: 0,
  health: {},
  skills: zeros(MAX_MS_EXPEDITION_MAP_NUM),
  offer: [],
  bought: zeros(MS_EXPEDITION_SPECIAL_BOX_MAX_NUM),
});

export const newJourney = (): Journey => ({
  party: [],
  health: {},
  eudemons: null,
  hired: null,
  lent: null,
  roads: Object.fromEntries(RANKS.map((rank) => [rank, newRoad()])),
});

export const journeys = playerPart('pve/expedition', newJourney);

export const isPassed = ({ curMap }: Road): boolean => curMap > MAX_MS_EXPEDITION_MAP_NUM;
export const hpOf = ({ health }: Journey, { idCard, nHp = 0 }: Hero): number => Math.min(health[idCard] ?? nHp, nHp);

/** A copy of a hero, with the level that counts in fights. */
export const copyOf = (owner: Actor, hero: Hero): Hero => ({ ...structuredClone(hero), u8Lev: levelOf(owner, hero) });

export function opensAt({ tables }: GameServer, rank: number): number {
  return tables.row<s_getway_detail_item & { sk_id: number }>('s_getway_detail', { sk_id: difficultyOf(rank).func })?.sk_open_param1 ?? 0;
}

/** The player's road in a difficulty. Refuses the request if that is closed for him. */
export function openRoad({ server, player, now }: Actor, rank: number): Road {
  const { roads } = journeys.of(player);
  const hours = server.tables.row<s_activity_map_item & { sk_type: number }>('s_activity_map', { sk_type: MapType.expedition });
  const { hour, minute } = dateOf(now);
  const time = 100 * hour + minute;
  refuseUnless(RANKS.includes(rank) && attributeOf(player, Attr.teamLevel) >= opensAt(server, rank), `difficulty ${rank} is not open`);
  refuseUnless(rank === EASY || isPassed(roads[EASY]), 'the easy road is not passed');
  refuseUnless(hours && hours.sk_begin_time <= time && time < hours.sk_end_time, 'the expedition is closed');
  return roads[rank];
}

export function sideOf(server: GameServer, id: number): LineUp | undefined {
  const actor = server.actorOf(id);
  const robot = robotOf(server.tables, id);
  const row = server.tables.row<s_ms_expedition_robot_item & { sk_id: number }>('s_ms_expedition_robot', { sk_id: id });
  return actor ? lineUpOf(actor, FormType.expedition) : robot && row && { ...robot, name: row.sk_name, lookFace: row.sk_facade_card };
}

export function loanRecord(server: GameServer, loan: Loan | null): GivenOf<typeof loanCard> {
  const owner = loan && server.actorOf(loan.idOwner);
  if (!loan || !owner) return {};
  const { name, growthVip } = appearanceOf(owner);
  const { idCard, idCardType, u8Lev, u32Star, nBattlePower } = loan.hero;
  return {
    idUser: loan.idOwner,
    idCard,
    szName: name,
    growthVip,
    cardType: idCardType,
    lev: u8Lev,
    star: u32Star,
    battlepower: nBattlePower,
  };
}

function teamRecord({ server, player }: Actor) {
  const journey = journeys.of(player);
  const { party, hired, eudemons } = journey;
  return {
    idCard: party.map(({ idCard }) => idCard),
    nCardHp: party.map((hero) => hpOf(journey, hero)),
    nCardMaxHp: party.map(({ nHp = 0 }) => nHp),
    u32CardType: party.map(({ idCardType }) => idCardType),
    u16Lev: party.map(({ u8Lev = 1 }) => u8Lev),
    u8Star: party.map(({ u32Star = 1 }) => u32Star),
    i64Battlepower: party.map(({ nBattlePower = 0 }) => nBattlePower),
    idHireCard: hired?.hero.idCard,
    idHireUser: hired?.idOwner,
    nHireCardHp: hired ? hpOf(journey, hired.hero) : 0,
    nHireCardMaxHp: hired?.hero.nHp,
    bLockCard: Number(party.length > 0),
    bLockEudemon: Number(!!eudemons),
    hired: loanRecord(server, hired),
  };
}

function roadRecord(actor: Actor, rank: number): GivenOf<typeof wire.expedition> {
  const { curMap, opponents, matchedAt, health, skills, offer, bought } = journeys.of(actor.player).roads[rank];
  const idMonserOwner = opponents[curMap - 1];
  const fighters = Object.entries((idMonserOwner && sideOf(actor.server, idMonserOwner)?.fighters) || {});
  const [u32RecvPackageCount1, u32RecvPackageCount2, u32RecvPackageCount3, u32RecvPackageCount4, u32LastPackageCount] = bought;
  return {
    ...teamRecord(actor),
    ...{ u32RecvPackageCount1, u32RecvPackageCount2, u32RecvPackageCount3, u32RecvPackageCount4, u32LastPackageCount },
    rank,
    curMap,
    maxMap: curMap - 1,
    idMonserOwner,
    idMonster: fighters.map(([, { cardType }]) => cardType),
    nMonsterHp: fighters.map(([place, { id, maxHp }]) => health[id ?? Number(place)] ?? maxHp),
    nMonsterMaxHp: fighters.map(([, { maxHp }]) => maxHp),
    u32Skills: skills,
    nMatchedUser: opponents,
    u32SelectedSkillId: offer,
    u32LastMatchTime: matchedAt,
  };
}

export const tellTeam = (actor: Actor): void => actor.send(wire.parseUserExpeditionCard, teamRecord(actor));

export function tellRoad(actor: Actor, rank: number): void {
  actor.send(wire.parseUserMsExpeditionInfo, roadRecord(actor, rank));
  tellTeam(actor);
}

export const tellLent = (actor: Actor): void =>
  actor.send(parseUserMSLoanCardInfo, loanRecord(actor.server, journeys.of(actor.player).lent));

export function tellJourney(actor: Actor): void {
  actor.send(
    wire.parseUserMsExpeditionList,
    RANKS.map((rank) => roadRecord(actor, rank)),
  );
  tellLent(actor);
}
