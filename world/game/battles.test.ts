import { expect, it } from 'vitest';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import * as params from '#game/battle/flow/params';
import { BtlPha, EndType, ResPha } from '#game/battle/flow/phases';
import { ReportType } from '#game/battle/report/ReportType';
import { KUANG_PRIVATE_SKID } from '#game/data/tables/s_ore_vein';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { setOutWithMainFormation } from '#world/features/pve/expedition/testing';
import { standBeforeEnemy } from '#world/features/pve/roguelike/testing';
import { addRecord } from '#world/features/pvp/arena/records';
import { standingOf } from '#world/features/pvp/crossArena/rules';
import { plunderOf } from '#world/features/rune/plunder/rules';
import { documents } from '../content/tables/documents';
import { setAttribute } from './goods';
import { mapRecords } from './replays';
import { residentsOf } from './residents';
import { Tables } from './Tables';
import { TestWorld } from './testing/TestWorld';

const FIRST_MAP = 100001;
const tables = new Tables(documents());

async function enter(): Promise<TestWorld> {
  const world = await TestWorld.start({ tables });
  await world.enter('ada');
  return world;
}

/** Requests a battle in the background, which needs no pictures. */
const ask = <P extends params.BtlTypeReqStartType>(Param: new () => P, given: Partial<P>) =>
  BtlTypeMgr.Ins.ReqBtl(Object.assign(new Param(), given, { startType: 0 }));

it('the client gets a report for a battle of each kind, and the award of those that have one', async () => {
  const world = await enter();
  for (const session of world.game.playing) standingOf(session).opponents = [3];
  const [robber] = residentsOf(world.game);
  let enemyGrid = 0;
  for (const session of world.game.playing) {
    setAttribute(session, Attr.teamLevel, 50);
    setOutWithMainFormation(session);
    enemyGrid = standBeforeEnemy(session);
    Object.assign(plunderOf.of(session.player), { chip: 440113, idTarget: robber.player.id });
    addRecord(session, ReportType.talentRob, robber, { idEvent: 5, atker: robber.player.id, nData: 440113, i32Exp: 1 });
  }
  let stored = '';
  const requests = [
    () => ask(params.BtlNormalReqParam, { mapId: FIRST_MAP }),
    () => ask(params.BtlPKReqParam, { idTarget: 1, type: ReportType.contest3v3 }),
    () => ask(params.BtlReportReqParam, { idReport: mapRecords.of(world.game)[FIRST_MAP].battleReport }),
    () => ask(params.BtlTalentRobReqParam, { idRobTarget: robber.player.id, pos: 1, type: ReportType.talentRob }),
    () => ask(params.BtlRobReventReqParam, { idEvent: 5 }),
    () => ask(params.BtlMineReqParam, { sk_id: KUANG_PRIVATE_SKID, opType: 1 }),
    () => ask(params.BtlLocalReportReqParam, { idReport: 1, reportStr: stored }),
    () => ask(params.BtlMSExpeditionReqParam, { ms_map_id: 1, ms_rank: 1 }),
    () => ask(params.BtlPKCSReqParam, { idTarget: 3 }),
    () => ask(params.BtlRoguelikeReqParam, { nGrid: enemyGrid }),
  ];
  for (const [kind, request] of requests.entries()) {
    const battle = request();
    if (!battle) throw new Error(`${BtlKind[kind]} was not asked for`);
    await world.pass();
    const fights = battle.Data.Info.GetAllUnit();
    const told = fights.filter(({ mCamps, mDeqData }) => mDeqData.length && [1, 2].every((camp) => Object.keys(mCamps[camp]).length));
    expect([battle.Type, told.length], BtlKind[kind]).toEqual([kind, kind === BtlKind.pk ? 3 : 1]);
    stored ||= JSON.stringify(fights);
    BtlTypeMgr.Ins.SkipBtl(battle);
    await world.pass();
    const result = battle.GetPhaRes();
    const isReplay = kind === BtlKind.report || kind === BtlKind.localReport;
    expect([battle.GetEPha(), result.GetEPha(), result.GetEEndType()], BtlKind[kind]).toEqual([
      BtlPha.ended,
      isReplay ? ResPha.quit : ResPha.shown,
      EndType.normal,
    ]);
  }
  // Only battles of the main line change the player's map.
  expect(ZXComAttrMgr.Ins.Query(Attr.highestMap)).toBe(FIRST_MAP);
});

it('a battle against nobody is refused, and does not keep the next one waiting', async () => {
  const world = await enter();
  for (const request of [
    () => ask(params.BtlPKReqParam, { idTarget: 999 }),
    () => ask(params.BtlRoguelikeReqParam, { nGrid: 0 }),
    () => ask(params.BtlMineReqParam, { sk_id: 0 }),
  ]) {
    expect(request()?.GetEPha()).toBe(BtlPha.requesting);
    await world.pass();
    expect(BtlTypeMgr.Ins.HasBtl()).toBe(false);
  }
});
