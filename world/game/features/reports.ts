/*
 * Serves stored battles to players: replays by id, the record holders of a range of maps, and a
 * list of shared duels that can be liked. All of it lives in `server.reports`, which every session
 * of the server shares, while the ids a player has liked are kept on the player. A first record
 * and a set of duels between rivals are made up on demand, when a request finds none, so the lists
 * have content on a new server. Both handlers must therefore fill the store before they read it.
 */
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/Msgh5new';
import { CreateQueryBattleReport } from '#wire/MsgPWAE';
import * as records from '#wire/MsgT7VQ2';
import { endOfReport, fightBattle } from '#world/battle/battleReport';
import { eudemons } from '#world/content/tables/heroes';
import { answer, type Feature, refuseUnless } from '../Feature';
import type { GameServer } from '../GameServer';
import { attributeOf, setAttribute } from '../goods';
import { guardsOf } from '../lineUps';
import type { SharedReport } from '../Reports';
import { rivalIds, rivalOf } from '../rivals';
import type { Session } from '../Session';

/**
 * Upper limit for one answer; the records beyond it are cut off, in the order in which the map
 * holds them.
 */
const MOST_MAPS = 100;

/** Battles that are seen again: the records of maps, and the fights that players show each other. */
export const reports: Feature = {
  answers: [
    answer(CreateQueryBattleReport, (session, { idReport }) => {
      // An id without a stored report still gets a closing frame, marked as failed, so the request
      // does not go unanswered.
      const frames = session.server.reports.framesOf(idReport) ?? [endOfReport(idReport, false)];
      for (const frame of frames) session.sendFrame(frame);
    }),
    answer(records.QueryMapRecored, (session, { firstMap, lastMap }) => {
      // Has to run before the records are read, or the first query on a new server would miss the
      // made-up one.
      holdFirstRecord(session.server);
      // Both ends of the range are included. A record without a map id counts as map 0.
      const asked = [...session.server.reports.records.values()].filter(({ mapId = 0 }) => mapId >= firstMap && mapId <= lastMap);
      session.send(records.parseMapRecordInfo, asked.slice(0, MOST_MAPS));
    }),
    answer(wire.CreateQueryBattleReportShareReq, (session, { mapType }) => {
      const shared = sharedOf(session.server).filter((report) => report.mapType === mapType);
      session.send(wire.parseBattleReportShareList, shared);
      tellLiked(session);
    }),
    answer(wire.CreateBattleReportLikeReq, like),
  ],
};

/**
 * Adds one like to a shared report, at most once per player: the id goes into `player.liked`, and
 * the check above all changes refuses an id that is already there or that no shared report has.
 * The count is raised on the stored object itself, so later lists show it to everybody.
 */
function like(session: Session, { idReport }: { idReport: number }): void {
  const { player, server } = session;
  const report = server.reports.shared.get(idReport);
  refuseUnless(report && !player.liked.includes(idReport), 'nothing to like');
  player.liked.push(idReport);
  report.likeNum = (report.likeNum ?? 0) + 1;
  session.send(wire.parseBattleReportShareInfo, report);
  tellLiked(session);
  setAttribute(session, Attr.battleReportsLiked, attributeOf(player, Attr.battleReportsLiked) + 1);
}

function tellLiked(session: Session): void {
  session.send(wire.parseUserBattleReportLikeList, { idReports: session.player.liked });
}

const FIRST_LEVEL = 2;

/** A rival has passed the first map before anybody came. */
function holdFirstRecord({ tables, reports: kept, openedAt }: GameServer): void {
  // Uses the first row as the table gives it, without sorting or filtering by kind of map.
  const [map] = tables.rows('s_sgmap');
  if (!map || kept.records.has(map.sk_id)) return;
  const left = rivalOf(tables, rivalIds[0], FIRST_LEVEL);
  // This fight is never run here; the order is only stored as the record. Its left side's power
  // becomes the mark that a later winner has to stay below to take the record over.
  const order = { occasion: { mapId: map.sk_id }, fights: [{ left, right: guardsOf(tables, map) }], seed: 1, idBattle: 1, idAward: 0 };
  const { name: szName, lookFace, power: battlePower } = left;
  kept.setRecord(map.sk_id, order, { szName, lookFace, battlePower, lev: FIRST_LEVEL, time: openedAt });
}

// ---- fights that are shown to everybody

const KINDS = [MapType.arenaReports, MapType.arenaReports, MapType.arenaReports, MapType.arenaReports, MapType.contest, MapType.contest];
const AN_HOUR = 3600;

/** The rivals have fought each other before anybody came. */
function sharedOf(server: GameServer): SharedReport[] {
  // The duels are made only while the store is empty, so later calls return the same reports with
  // the likes they have gathered.
  const { shared } = server.reports;
  if (!shared.size) for (const [i, mapType] of KINDS.entries()) shareDuel(server, mapType, i);
  return [...shared.values()];
}

/**
 * Picks the eudemon by position and wraps around at the end of the table. Attack grows with the
 * level, 200 at level 20, and a skill of 7 would be sent as 7001.
 */
function eudemonOf(i: number, level: number) {
  const all = Object.entries(eudemons);
  const [type, { skill }] = all[i % all.length];
  return { type: Number(type), lev: 1, attack: 10 * level, skill: skill * 1000 + 1, points: 5 };
}

/**
 * Lets rival `i` attack the next one in the list, who is one level higher; the modulo leads the
 * last rival back to the first. The six entries of KINDS give attackers of level 20, 26 and so on
 * up to 50. Seed and battle id depend on `i` alone.
 */
function shareDuel({ tables, reports: kept, openedAt }: GameServer, mapType: number, i: number): void {
  const level = 20 + 6 * i;
  const idTarget = rivalIds[(i + 1) % rivalIds.length];
  const [left, right] = [rivalOf(tables, rivalIds[i % rivalIds.length], level), rivalOf(tables, idTarget, level + 1)];
  const order = {
    occasion: { idTarget, topType: 0 },
    fights: [{ left: { ...left, eudemons: [eudemonOf(i, level)] }, right: { ...right, eudemons: [eudemonOf(i + 1, level)] } }],
    seed: i + 1,
    idBattle: i + 1,
    idAward: 0,
  };
  // The duel is fought before it is stored because the shared entry needs the winner, who gets the
  // better of two neighbouring places. For `i` = 2 a winning attacker stands at 5 and the defender
  // at 6; after a defeat it is the other way round.
  const { won } = fightBattle(order);
  const idReport = kept.keep(order);
  kept.shared.set(idReport, {
    idReport,
    mapType,
    time: openedAt - i * AN_HOUR,
    likeNum: 3 * i + 2,
    winCount: won ? 1 : 0,
    atk_szName: left.name,
    atk_lookFace: left.lookFace,
    atk_power: left.power,
    atk_lev: level,
    atk_pkPos: 2 * i + (won ? 1 : 2),
    atk_pkAddPoint: won ? 12 : -8,
    def_szName: right.name,
    def_lookFace: right.lookFace,
    def_power: right.power,
    def_lev: level + 1,
    def_pkPos: 2 * i + (won ? 2 : 1),
    def_pkAddPoint: won ? 12 : -8,
  });
}
