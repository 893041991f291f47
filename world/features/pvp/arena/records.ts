/** The records of fights between players, for every mode that keeps some. */
import type { GivenOf } from '#wire/layout';
import * as wire from '#wire/MsgCard2';
import type { Actor } from '#world/game/Actor';
import { Cases } from '#world/game/additions';
import { appearanceOf } from '#world/game/appearance';
import type { GameServer } from '#world/game/GameServer';
import { playerPart } from '#world/game/parts';
import { isResident } from '#world/game/residents';
import { robotLevelOf, robotOf } from '#world/game/robots';

/** A record as the client gets it, except that `time` is when the fight took place, not how long ago. */
export type FightRecord = NonNullable<GivenOf<typeof wire.parseEventList.body>['events']>[number];

const MOST_RECORDS = 40;

/** The player's records by kind, the newest first. */
const kept = playerPart('pvp/records', (): Record<number, FightRecord[]> => ({}));

/** Features add here where the records of a kind come from, if not simply from `addRecord`: `fightRecords.add(kind, (actor) => …)`. */
export const fightRecords = new Cases<(actor: Actor) => readonly FightRecord[]>('kind of records');

export const recordsOf = ({ player }: Actor, kind: number): FightRecord[] => (kept.of(player)[kind] ??= []);

/** `other` is the opponent: a player, or the id of a robot. */
export function addRecord(actor: Actor, kind: number, other: Actor | number, record: FightRecord): void {
  const { server, now } = actor;
  const records = recordsOf(actor, kind);
  records.unshift({ idEvent: server.newId(), time: now, u32TimeStamp: now, ...otherSide(actor, other), ...record });
  records.splice(MOST_RECORDS);
}

/** The reports in the records of a server's players. Nobody reads those of the residents. */
export const reportsInRecords = ({ players }: GameServer): number[] =>
  players.flatMap((player) => (isResident(player) ? [] : Object.values(kept.of(player)).flat())).map(({ reportId }) => Number(reportId));

export function tellRecords(actor: Actor, { kind }: { kind: number }): void {
  const records = fightRecords.find(actor.server, kind)?.(actor) ?? recordsOf(actor, kind);
  actor.send(wire.parseEventList, { kind, events: records.map((record) => ({ ...record, time: actor.now - Number(record.time) })) });
  actor.send(wire.parseEventListEnd);
}

function otherSide({ server }: Actor, other: Actor | number): FightRecord {
  if (typeof other === 'number') {
    const robot = robotOf(server.tables, other);
    return { other_name: robot?.name, other_lookface: robot?.lookFace, other_lev: robotLevelOf(other) };
  }
  const { name, level, lookFace, growthVip, vipLevel, headFrame, nameFrame, idServer } = appearanceOf(other);
  const frames = { nHeadFrame: headFrame, nNameFrame: nameFrame };
  return {
    other_name: name,
    other_lev: level,
    other_lookface: lookFace,
    u8GrowthVip: growthVip,
    u8Vip: vipLevel,
    u32GsId: idServer,
    ...frames,
  };
}
