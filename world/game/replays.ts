/** Stores battles for replays. Only the start of a battle is stored, because the same order gives the same report. */
import type { RecordOf, ValueOf } from '#wire/layout';
import type { sharedReport } from '#wire/Msgh5new';
import type { parseMapRecordInfo } from '#wire/MsgT7VQ2';
import { type BattleOrder, fightBattle } from '#world/battle/battleReport';
import type { Actor } from './Actor';
import { Contributions } from './additions';
import { appearanceOf } from './appearance';
import type { GameServer } from './GameServer';
import { realmPart, sharedPart } from './parts';

export type MapRecord = Partial<ValueOf<(typeof parseMapRecordInfo)['body']>[number]>;
export type SharedReport = Partial<RecordOf<typeof sharedReport>>;

/** How many reports that no list names are kept. */
const MOST_UNLISTED = 500;
/** Reading all lists takes a while, so old reports are only deleted after so many new ones. */
const BETWEEN_CLEANUPS = 100;
/** The members of a map's record with the report of each field. */
const FIELDS = ['battleReport', 'battleReport2', 'battleReport3', 'battleReport4', 'battleReport5'] as const;

/** The stored reports. All servers share them, so that a fight between servers can be replayed on both. */
const kept = sharedPart('reports', () => ({
  orders: {} as Record<number, BattleOrder>,
  /** The ids of those that are not lasting, the oldest first. */
  recent: [] as number[],
  sinceCleanup: 0,
}));

/**
 * A feature that lists fights adds a function here that returns the ids of their reports. These reports are kept for as long as they are
 * listed, however many battles others fight: `reportLists.add((server) => fightsOf(server).map(({ idReport }) => idReport))`.
 */
export const reportLists = new Contributions<(server: GameServer) => readonly number[]>('list of reports');

/** For each map, the player who has won with the least power. */
export const mapRecords = realmPart('reports/records', (): Record<number, MapRecord> => ({}));
/** The reports that all players can see, by id. */
export const sharedReports = realmPart('reports/shared', (): Record<number, SharedReport> => ({}));

/** Stores a report and returns its id. Unless it is `lasting`, it is deleted once no list names it and there are 500 newer ones. */
export function keepReport(server: GameServer, order: BattleOrder, lasting = false): number {
  const all = kept.of(server);
  const idReport = server.newId();
  all.orders[idReport] = { ...order, idAward: 0, idReport };
  if (lasting) return idReport;
  all.recent.push(idReport);
  if (++all.sinceCleanup >= BETWEEN_CLEANUPS) cleanUp(server);
  return idReport;
}

function cleanUp(server: GameServer): void {
  const all = kept.of(server);
  const listed = new Set(server.world.servers.flatMap((one) => reportLists.all(one).flatMap((list) => list(one))));
  const outdated = new Set(all.recent.filter((id) => !listed.has(id)).slice(0, -MOST_UNLISTED));
  for (const id of outdated) dropReport(server, id);
  all.recent = all.recent.filter((id) => !outdated.has(id));
  all.sinceCleanup = 0;
}

function dropReport(server: GameServer, idReport: number): void {
  delete kept.of(server).orders[idReport];
}

/** The messages with a stored report for a client. */
export function framesOfReport(server: GameServer, idReport: number): readonly Uint8Array[] | undefined {
  const order = kept.of(server).orders[idReport];
  return order && fightBattle(order).frames;
}

/** Stores a victory as the record of its map if the power was lower than before. A map with several fields has several orders. */
export function holdRecord(actor: Actor, mapId: number, ...orders: BattleOrder[]): void {
  const { server, now: time } = actor;
  const records = mapRecords.of(server);
  const old: MapRecord | undefined = records[mapId];
  const battlePower = orders.flatMap(({ fights }) => fights).reduce((sum, { left }) => sum + left.power, 0);
  if (old && battlePower >= (old.battlePower ?? 0)) return;
  for (const field of FIELDS) dropReport(server, old?.[field] ?? 0);
  const { id: idUser, name: szName, lookFace, level: lev, vipLevel: vipLev, growthVip, headFrame, nameFrame } = appearanceOf(actor);
  const reports = Object.fromEntries(orders.map((order, i) => [FIELDS[i], keepReport(server, order, true)]));
  const holder = { idUser, szName, lookFace, lev, vipLev, growthVip, headFrame, nNameFrame: nameFrame };
  records[mapId] = { mapId, ...holder, battlePower, time, ...reports };
}

/** Adds a duel to the public list of a map type, and returns the report's id. `more` contains additional data such as places and points. */
export function shareReport(attacker: Actor, defender: Actor, mapType: number, order: BattleOrder, more: SharedReport = {}): number {
  const { server, now: time } = attacker;
  const sideOf = (prefix: 'atk' | 'def', actor: Actor, power: number): SharedReport => {
    const { name, level, vipLevel, growthVip, lookFace, headFrame, nameFrame, avatarUrl } = appearanceOf(actor);
    const side = {
      szName: name,
      lev: level,
      svip: vipLevel,
      growth: growthVip,
      nNameFrame: nameFrame,
      power,
      lookFace,
      headFrame,
      avatarUrl,
    };
    return Object.fromEntries(Object.entries(side).map(([field, value]) => [`${prefix}_${field}`, value]));
  };
  const [{ left, right }] = order.fights;
  const winCount = fightBattle(order).fights.filter(({ won }) => won).length;
  const idReport = keepReport(server, order, true);
  const sides = { ...sideOf('atk', attacker, left.power), ...sideOf('def', defender, right.power) };
  sharedReports.of(server)[idReport] = { idReport, mapType, time, likeNum: 0, winCount, ...sides, ...more };
  return idReport;
}
