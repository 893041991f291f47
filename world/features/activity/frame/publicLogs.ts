/** The public logs of a server. They show who has won what, by log type. */
import { HOUR_S } from '#platform/time/durations';
import type { RecordOf } from '#wire/layout';
import { type logLine, parseEMoneyBoxLogList, parseEMoneyBoxLogListEnd, parseEMoneyBoxLogOne } from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { Cases } from '#world/game/additions';
import { appearanceOf } from '#world/game/appearance';
import type { GameServer } from '#world/game/GameServer';
import { realmPart } from '#world/game/parts';

type LogLine = RecordOf<typeof logLine>;
/** Usually an item type and its amount. */
type Entry = readonly [param1: number, param2: number];

const MOST_LINES = 30;

const logs = realmPart('activity/logs', (): Record<number, LogLine[]> => ({}));

/** The entries of residents that a log has from the start: `adds: [logSeeds.add(17, () => [[GEM, 1], [GOLD, 5000]])]`. */
export const logSeeds = new Cases<(server: GameServer) => readonly Entry[]>('first lines of log');

/** Adds a line to a log. The player who causes it gets it at once, the others when they next request the log. */
export function writeLog(actor: Actor, logType: number, ...entry: Entry): void {
  const lines = logOf(actor.server, logType);
  const line = lineBy(actor, entry, actor.now);
  lines.push(line);
  lines.splice(0, lines.length - MOST_LINES);
  actor.send(parseEMoneyBoxLogOne, { logType, ...line });
}

export function sendLog(actor: Actor, { logType }: { logType: number }): void {
  actor.send(parseEMoneyBoxLogList, { logType, lines: logOf(actor.server, logType) });
  actor.send(parseEMoneyBoxLogListEnd, { flag: 1 });
}

/** The lines of a log, the oldest first. */
export const logOf = (server: GameServer, logType: number): LogLine[] => (logs.of(server)[logType] ??= firstLines(server, logType));

function firstLines(server: GameServer, logType: number): LogLine[] {
  const entries = logSeeds.find(server, logType)?.(server) ?? [];
  const residents = entries.length ? server.everybody.filter(({ player }) => !player.uid) : [];
  if (!residents.length) return [];
  return entries.map((entry, i) => lineBy(residents[(logType + i) % residents.length], entry, server.now - (entries.length - i) * HOUR_S));
}

function lineBy(actor: Actor, [param1, param2]: Entry, time: number): LogLine {
  const { id, name, growthVip, battlePower, cardType, nameFrame } = appearanceOf(actor);
  return {
    userID: id,
    name,
    time,
    param1,
    param2,
    qua: 0,
    growthVip,
    nBattlePower: battlePower,
    u32FacadeCard: cardType,
    nNameFrame: nameFrame,
  };
}
