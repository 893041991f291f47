import { afterEach, describe, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { Evt } from '#wire/Evt';
import { type BattleReport, fightBattle } from '#world/battle/battleReport';
import { sampleBattle } from '#world/battle/samples';
import { newBattle, read } from '../report/testing/reports';
import { BattleFunc, PAYED_SPD_INDEX } from '../role/BattleFunc';
import { RoleMgr } from '../role/RoleMgr';
import { BattleMgr } from './BattleMgr';
import type { BtlTypeBase } from './BtlTypeBase';
import { BtlTypeMgr } from './BtlTypeMgr';
import { BtlNormalReqParam } from './params';
import { FightPha } from './phases';
import { battlefield, known, seen, until } from './testing/battlefield';
import { playHits } from './testing/playHits';

const seeds = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);

afterEach(() => void vi.restoreAllMocks());

/** Asks for a battle and gets this report. */
function request({ frames }: BattleReport, link: Awaited<ReturnType<typeof battlefield>>): BtlTypeBase {
  const battle = BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlNormalReqParam(), { mapId: 100001 }));
  if (!battle) throw new Error('refused');
  for (const frame of frames) link.socket.receive(frame);
  return battle;
}

/** Notes what is on the field when the show of a battle is over. */
function atTheEnd(report: BattleReport): string[][] {
  const ends: string[][] = [];
  Observer.addEventListener(Evt.battleShowCleanedUp, () => ends.push(seen(report.fights[report.fights.length - 1])));
  return ends;
}

describe('a battle ends as the server says', () => {
  it('when all of it is played at once', async () => {
    await battlefield();
    for (const seed of seeds(1, 40)) {
      const report = fightBattle(sampleBattle(seed));
      const battle = newBattle();
      read(report, battle);
      for (const fight of report.fights) {
        RoleMgr.Ins.InitBattle(battle, true);
        battle.GetPhaFight().EvtMgr.Start();
        battle.GetPhaFight().EvtMgr.PlayToTurnIndex(-1);
        expect([seed, ...seen(fight)]).toEqual([seed, ...known(fight)]);
        battle.Data.Info.NextUnit();
      }
    }
  });

  it.each(seeds(41, 50))('when it is watched, and skills strike in several hits (%i)', async (seed) => {
    const link = await battlefield();
    BattleFunc.setBtlFR_STD_Index(seed % 2 ? 1 : PAYED_SPD_INDEX);
    playHits(30, 30, 40);
    const report = fightBattle(sampleBattle(seed));
    const ends = atTheEnd(report);
    request(report, link);
    until(() => ends.length > 0);
    expect(ends).toEqual([known(report.fights[report.fights.length - 1])]);
  });

  it.each(seeds(51, 60))('when it is left and seen again (%i)', async (seed) => {
    const link = await battlefield();
    playHits(50, 50);
    const report = fightBattle(sampleBattle(seed));
    const ends = atTheEnd(report);
    const battle = request(report, link);
    for (let i = 0; i < 4 && !ends.length; i++) {
      let ticks = 0;
      until(() => ends.length > 0 || ticks++ > 20 + seed);
      BattleMgr.Ins.BackGroundAllBtl();
      ticks = 0;
      until(() => ticks++ > seed);
      if (battle.GetPhaFight().IsBackGrounded()) BattleMgr.Ins.StartBtl(battle);
    }
    until(() => battle.GetPhaFight().GetEPha() === FightPha.ended);
    // It may have ended behind; its award is asked for all the same.
    expect(link.taken().filter(([name]) => name === 'MsgVD.CreateBattleAwardReq').length).toBe(1);
    expect(ends).toEqual(ends.length ? [known(report.fights[report.fights.length - 1])] : []);
  });
});
