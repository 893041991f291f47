import { ReportType } from '#game/battle/report/ReportType';
import { HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/Msgh5new';
import { CreateQueryBattleReport } from '#wire/MsgPWAE';
import { parseMapRecordInfo, QueryMapRecored } from '#wire/MsgT7VQ2';
import { endOfReport } from '#world/battle/battleReport';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { fightOffstage } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { addToAttribute, attributeOf, clearAttributes } from '#world/game/goods';
import { guardsOf } from '#world/game/guards';
import { lineUpOf } from '#world/game/lineUps';
import { playerPart, realmPart } from '#world/game/parts';
import { framesOfReport, holdRecord, mapRecords, sharedReports, shareReport } from '#world/game/replays';
import { residentsOf } from '#world/game/residents';
import type { Session } from '#world/game/Session';

const MOST_MAPS = 100;
const MOST_SHOWN = 50;
/** The lists in which the residents share a duel at first. The strongest pair fights the first one. */
const FIRST_DUELS = [MapType.arenaReports, MapType.contest].flatMap((mapType) => [mapType, mapType, mapType]);

/** The ids of the shared reports that the player has liked. */
const liked = playerPart('reports/liked', (): number[] => []);
/** When this part is first read, the residents fight their first battles. */
const history = realmPart(
  'reports/history',
  () => ({}),
  (_part, server) => {
    holdFirstRecord(server);
    shareFirstDuels(server);
  },
);

/** Replays: the records of maps, and the fights that players share. */
export const rules = (): Feature => ({
  newDay: (actor) => clearAttributes(actor, Attr.battleReportsLiked),
  answers: [
    answer(CreateQueryBattleReport, (session, { idReport }) => {
      for (const frame of framesOfReport(session.server, idReport) ?? [endOfReport(idReport, false)]) session.sendFrame(frame);
    }),
    answer(QueryMapRecored, (session, { firstMap, lastMap }) => {
      history.of(session.server);
      const asked = Object.values(mapRecords.of(session.server)).filter(({ mapId = 0 }) => mapId >= firstMap && mapId <= lastMap);
      session.send(parseMapRecordInfo, asked.slice(0, MOST_MAPS));
    }),
    answer(wire.CreateQueryBattleReportShareReq, (session, { mapType }) => {
      history.of(session.server);
      const shared = Object.values(sharedReports.of(session.server)).filter((report) => report.mapType === mapType);
      session.send(wire.parseBattleReportShareList, shared.slice(-MOST_SHOWN));
      tellLiked(session);
    }),
    answer(wire.CreateBattleReportLikeReq, like, tellLiked),
  ],
});

function like(session: Session, { idReport }: RequestOf<typeof wire.CreateBattleReportLikeReq>): void {
  const { player, server } = session;
  const report = sharedReports.of(server)[idReport];
  refuseUnless(report && !liked.of(player).includes(idReport), 'nothing to like');
  refuseUnless(attributeOf(player, Attr.battleReportsLiked) < server.tables.setting('BATTLE_REPORT_LIKE_LIMIT'), 'enough likes for today');
  liked.of(player).push(idReport);
  report.likeNum = (report.likeNum ?? 0) + 1;
  session.send(wire.parseBattleReportShareInfo, report);
  tellLiked(session);
  addToAttribute(session, Attr.battleReportsLiked);
}

function tellLiked(session: Session): void {
  session.send(wire.parseUserBattleReportLikeList, { idReports: liked.of(session.player) });
}

/** Gives the record of the first map to the weakest resident, if he can pass the map. */
function holdFirstRecord(server: GameServer): void {
  const map = server.tables.row('s_sgmap', { sk_activity_type: MapType.mainLine });
  const [holder] = residentsOf(server);
  if (!map || !holder) return;
  const pairing = { left: lineUpOf(holder), right: guardsOf(server, map) };
  const { won, order } = fightOffstage(server, { mapId: map.sk_id }, [pairing], { keep: false });
  if (won) holdRecord(holder, map.sk_id, order);
}

function shareFirstDuels(server: GameServer): void {
  const residents = residentsOf(server).reverse();
  for (const [i, mapType] of FIRST_DUELS.entries()) {
    const [defender, attacker] = residents.slice(2 * i);
    if (!attacker) return;
    const occasion = { idTarget: defender.player.id, topType: mapType === MapType.contest ? ReportType.contest : ReportType.arena };
    const { won, order } = fightOffstage(server, occasion, [{ left: lineUpOf(attacker), right: lineUpOf(defender) }], { keep: false });
    shareReport(attacker, defender, mapType, order, {
      time: server.now - (i + 1) * HOUR_S,
      likeNum: 3 * i + 2,
      atk_pkPos: 2 * i + (won ? 1 : 2),
      def_pkPos: 2 * i + (won ? 2 : 1),
      atk_pkAddPoint: won ? 12 : -8,
      // The client reverses the sign of the defender's points.
      def_pkAddPoint: won ? 12 : -8,
    });
  }
}
