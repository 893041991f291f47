import { beforeEach, expect, it } from 'vitest';
import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/Msgh5new';
import { CreateQueryBattleReport } from '#wire/MsgPWAE';
import { parseMapRecordInfo, QueryMapRecored } from '#wire/MsgT7VQ2';
import { BattleReportEnd, BattleReportUnit, Create_BattleReq } from '#wire/MsgVD';
import { Ranking } from '#wire/Ranking';
import { documents } from '#world/content/tables/documents';
import { GameServer } from '#world/game/GameServer';
import { framesOfReport, keepReport } from '#world/game/replays';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { addRecord } from '../../pvp/arena/records';

const FIRST_MAP = 100001;
const tables = new Tables(documents());
let server: GameServer;
let ada: RawClient;

beforeEach(() => {
  server = new GameServer({ id: 1, check: () => true, clock: () => 1e12, tables });
  ada = new RawClient(server).enter(1001, 'Ada');
});

it('remembers who has passed a map with the least power, and shows the fight again', () => {
  ada.say(Create_BattleReq, { mapId: FIRST_MAP });
  const [fought] = ada.heard(BattleReportUnit);
  expect(fought.blocks.flatMap((block) => (block.tag === 4 ? block.time : []))).toEqual([1e9, 1e9]);
  ada.heard(BattleReportEnd);
  const [[record]] = ada.say(QueryMapRecored, { firstMap: FIRST_MAP, lastMap: FIRST_MAP }).heard(parseMapRecordInfo);
  expect(record).toMatchObject({ mapId: FIRST_MAP, szName: 'Ada' });
  const idReport = record.battleReport;
  server.world.pass(DAY_S);
  const [again] = ada.say(CreateQueryBattleReport, { idReport }).heard(BattleReportUnit);
  expect(again.blocks).toEqual(fought.blocks);
  expect(ada.heard(BattleReportEnd)).toMatchObject([{ idReport, suc: 1 }]);
  expect(ada.say(CreateQueryBattleReport, { idReport: 999 }).heard(BattleReportEnd)).toMatchObject([{ suc: 0 }]);
});

it('has fights to show, each of which a player can like once', () => {
  const [[shared]] = ada
    .say(wire.CreateQueryBattleReportShareReq, { mapType: MapType.arenaReports })
    .heard(wire.parseBattleReportShareList);
  for (let i = 0; i < 2; i++) ada.say(wire.CreateBattleReportLikeReq, { idReport: shared.idReport });
  expect(ada.heard(wire.parseBattleReportShareInfo)).toMatchObject([{ idReport: shared.idReport, likeNum: shared.likeNum + 1 }]);
  expect(ada.heard(wire.parseUserBattleReportLikeList).at(-1)).toEqual({ idReports: [shared.idReport] });
});

it('lets a player like only so many fights a day', () => {
  const [shared] = ada.say(wire.CreateQueryBattleReportShareReq, { mapType: MapType.arenaReports }).heard(wire.parseBattleReportShareList);
  const like = (n: number) => ada.say(wire.CreateBattleReportLikeReq, shared[n]).heard(wire.parseBattleReportShareInfo).length;
  const { attributes } = server.playing[0].player;
  attributes[Attr.battleReportsLiked] = tables.setting('BATTLE_REPORT_LIKE_LIMIT') - 1;
  expect([like(0), like(1)]).toEqual([1, 0]);
  server.world.pass(DAY_S);
  expect([like(1), attributes[Attr.battleReportsLiked]]).toEqual([1, 1]);
});

it('keeps the fights in the records of players, however many battles others fight', () => {
  const [session] = server.playing;
  const order = { occasion: { mapId: FIRST_MAP }, fights: [], seed: 1, idBattle: 1, idAward: 0 };
  const fought = () => keepReport(server, order);
  const isKept = (idReport: number) => !!framesOfReport(server, idReport);
  const [own, passing] = [fought(), fought()];
  addRecord(session, Ranking.arena, 1, { reportId: own });
  const others = Array.from({ length: 700 }, fought);
  expect([isKept(own), isKept(passing), others.slice(-500).every(isKept)]).toEqual([true, false, true]);

  for (let n = 0; n < 40; n++) addRecord(session, Ranking.arena, 1, { reportId: others[699] });
  for (let n = 0; n < 700; n++) fought();
  expect(isKept(own)).toBe(false);
});
