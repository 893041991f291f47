/*
 * Follows battles on and behind the screen: opening, fight, award, leaving, coming back, skipping
 * and breaking off. The helper battle sends a request and feeds in the server's whole report at
 * once, then until and testHost.advance move the time on. What BattleMgr tells the rest of the
 * game is noted in heard, in order. The award is not part of the report: requests counts how often
 * it was asked for, and award sends the answer.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ground, MapType } from '#game/map/ground';
import type { TestLink } from '#game/msg/testing/TestLink';
import { testHost } from '#platform/host/testing/TestHost';
import { Evt } from '#wire/Evt';
import * as wire from '#wire/MsgVD';
import { fightBattle } from '#world/battle/battleReport';
import type { Fighter, LineUp } from '#world/battle/rules';
import { newBattle } from '../report/testing/reports';
import { RoleMgr } from '../role/RoleMgr';
import { BattleMgr, BtlStartType, ShowEnd } from './BattleMgr';
import { BtlTaskMgr } from './BtlTaskMgr';
import type { BtlTypeBase } from './BtlTypeBase';
import { BtlTypeMgr } from './BtlTypeMgr';
import { BtlNormalReqParam, BtlPKCSReqParam, BtlReportReqParam, type BtlTypeReqStartType } from './params';
import { BattleStep, BtlPha, FightPha } from './phases';
import { battlefield, until } from './testing/battlefield';

const mgr = () => BattleMgr.Ins;
let link: TestLink;
let heard: number[];

const TOLD = [
  Evt.battleAwardHandled,
  Evt.battleShowCleanedUp,
  Evt.battlePrepared,
  Evt.battleRolesCreated,
  Evt.battleNextUnit,
  Evt.battleShowStarts,
];

beforeEach(async () => {
  link = await battlefield();
  s_sgmap.Ins.init('s_sgmap_json', { s_sgmap_field: ['sk_id', 'sk_activity_type', 'sk_battle_bg'], s_sgmap: [[100001, 0, '']] });
  heard = [];
  // Each listener notes its own event, so heard keeps both the order and the repeats.
  for (const event of [...TOLD, Evt.backOnRunningMap]) Observer.addEventListener(event, () => heard.push(event));
});

afterEach(() => void vi.restoreAllMocks());

/**
 * The same fighter stands on both sides. The battle must be long enough to be left in turn 3 and
 * still be running in turn 6.
 */
const fighter: Fighter = { cardType: 101000, lev: 1, star: 1, maxHp: 1000, attack: 60, speed: 1, skills: [1001001] };
const lineUp: LineUp = { name: '', lookFace: 1, power: 1, fighters: { 1: fighter } };
/**
 * Not reset between tests, so every battle gets an award id of its own, also when two run side by
 * side.
 */
let awards = 0;

/** A battle that takes some twenty turns, answered by the server at once. */
function battle(param: BtlTypeReqStartType = Object.assign(new BtlNormalReqParam(), { mapId: 100001 }), fights = 1): BtlTypeBase {
  // The request goes first: the frames of the report need a waiting battle to arrive at.
  const asked = BtlTypeMgr.Ins.ReqBtl(param);
  if (!asked) throw new Error('refused');
  const order = { occasion: { mapId: 100001 }, seed: 1, idBattle: 1, idAward: ++awards };
  // The seed is fixed, so battles with the same number of fights run alike and tests can name
  // exact turns.
  const report = fightBattle({ ...order, fights: Array.from({ length: fights }, () => ({ left: lineUp, right: lineUp })) });
  for (const frame of report.frames) link.socket.receive(frame);
  return asked;
}

/**
 * Taking the messages also removes them, so a second call counts only what was sent after the
 * first.
 */
const requests = () => link.taken().filter(([name]) => name === 'MsgVD.CreateBattleAwardReq').length;
const award = () => link.send(wire.OnAwardRetEnd, { suc: 1, flag: 0 });

describe('a battle on screen', () => {
  it('goes from the opening to its award, and gives the screen back', () => {
    const shown = battle();
    // No time has passed yet: the battle takes the screen while its report arrives.
    expect([mgr().GetBtlType() === shown, mgr().GetCurStep(), mgr().IsInBattle(false)]).toEqual([true, BattleStep.start, true]);
    expect([ground.type, BtlTaskMgr.Ins.IsDoing()]).toEqual([MapType.battle, true]);
    until(() => mgr().GetCurStep() === BattleStep.fighting);
    until(() => !mgr().IsInBattle());
    // Until the award is here, everybody stays where he is.
    expect([heard, requests(), !!RoleMgr.Ins.GetRole(1, 1, false)]).toEqual([
      [Evt.battleShowStarts, Evt.battleRolesCreated, Evt.battlePrepared, Evt.battleShowCleanedUp],
      1,
      true,
    ]);
    award();
    // The roles go away only with the award, and the running map is told last.
    expect([heard.slice(4), RoleMgr.Ins.GetRole(1, 1, false)]).toEqual([[Evt.battleAwardHandled, Evt.backOnRunningMap], undefined]);
  });

  it('keeps the screen when the award of another battle comes', () => {
    battle();
    until(() => !mgr().IsInBattle());
    // The show is over and its own award is still due. The event names another battle, so it must
    // not give the screen back.
    Observer.dispatchEvent(Evt.battleAwardHandled, newBattle());
    expect(heard).not.toContain(Evt.backOnRunningMap);
    award();
    expect(heard).toContain(Evt.backOnRunningMap);
  });

  it('asks for nothing when it is a replay', () => {
    battle(Object.assign(new BtlReportReqParam(), { idReport: 9 }));
    until(() => !mgr().IsInBattle());
    // A replay has no award to wait for, so the running map follows the clean-up directly and the
    // battle leaves the queue.
    expect([requests(), heard.slice(3), BtlTypeMgr.Ins.HasBtl()]).toEqual([0, [Evt.battleShowCleanedUp, Evt.backOnRunningMap], false]);
  });

  it('opens every one of its fights, each in its first round', () => {
    const rounds: (number | undefined)[] = [];
    // The round is read at the moment the roles appear. A fight that went on counting from the one
    // before would show a higher number here.
    Observer.addEventListener(Evt.battleRolesCreated, () => rounds.push(mgr().GetBtlType()?.GetPhaFight().EvtMgr.GetCurRound()));
    battle(undefined, 3);
    until(() => !mgr().IsInBattle());
    expect(rounds).toEqual([1, 1, 1]);
    const count = (event: number) => heard.filter((other) => other === event).length;
    // Three fights have two changes between them. Roles are created and prepared for each fight,
    // but the show starts once.
    expect([Evt.battleNextUnit, Evt.battleRolesCreated, Evt.battlePrepared, Evt.battleShowStarts].map(count)).toEqual([2, 3, 3, 1]);
  });

  it.each([
    ['while it is fought', BattleStep.fighting],
    ['during its opening', BattleStep.start],
  ])('can be skipped %s', (_when, step) => {
    const skipped = battle();
    until(() => mgr().GetCurStep() === step);
    // The second skip is turned down because the first is under way. The battle keeps the screen
    // until its show has been cleaned up.
    expect([BtlTypeMgr.Ins.SkipBtl(skipped), BtlTypeMgr.Ins.SkipBtl(skipped), mgr().GetBtlType() === skipped]).toEqual([true, false, true]);
    testHost.advance(600);
    expect([mgr().GetCurStep(), mgr().GetEndType(), requests()]).toEqual([BattleStep.none, ShowEnd.skipped, 1]);
    testHost.advance(5000);
    // Whatever the opening had still planned must not clean up again or ask for a second award.
    expect([heard.filter((event) => event === Evt.battleShowCleanedUp).length, requests()]).toEqual([1, 0]);
  });
});

describe('a battle behind', () => {
  it('does not open the next one with the end of its own banner', () => {
    battle();
    testHost.advance(1000);
    battle(Object.assign(new BtlPKCSReqParam(), { idTarget: 5 }));
    // The first battle was pushed aside during its opening, and its banner ends while the second
    // one opens. The second must stay in its start step until its own opening is over.
    Observer.dispatchEvent(Evt.battleBannerOver);
    testHost.advance(2500);
    expect(mgr().GetCurStep()).toBe(BattleStep.start);
    until(() => mgr().GetCurStep() === BattleStep.fighting, 1);
  });

  it('makes room for another one, keeps its pace, and brings its award', () => {
    const first = battle();
    until(() => mgr().GetCurStep() === BattleStep.fighting);
    const second = battle(Object.assign(new BtlPKCSReqParam(), { idTarget: 5 }));
    // freshInstead marks a new battle that took the screen from another one. The first is not
    // ended by this, it goes on in the background.
    expect([mgr().GetEBtlStartType(), first.GetPhaFight().GetEPha(), mgr().GetBtlType() === second]).toEqual([
      BtlStartType.freshInstead,
      FightPha.background,
      true,
    ]);
    const turns = first.GetPhaFight().EvtMgr.GetCurTurn();
    testHost.advance(4600);
    // Behind the screen the turns still take their time: 4600 brings three of them, not the rest
    // of the fight.
    expect(first.GetPhaFight().EvtMgr.GetCurTurn() - turns).toBe(3);
    until(() => first.GetEPha() === BtlPha.ended && second.GetEPha() === BtlPha.ended);
    // Both battles ask for their award, also the one nobody watched. The end phase keeps where the
    // first battle was when it ended.
    expect([requests(), first.GetPhaFight().GetEEndPha()]).toEqual([2, FightPha.background]);
  });

  it('comes back to where it is by now', () => {
    const left = battle();
    until(() => left.GetPhaFight().EvtMgr.GetCurTurn() === 3);
    mgr().BackGroundAllBtl();
    expect([mgr().GetBtlType(), mgr().IsInBattle(), heard.filter((event) => event === Evt.backOnRunningMap).length]).toEqual([
      undefined,
      false,
      2,
    ]);
    testHost.advance(3100);
    mgr().RefrontNormalBtl(true);
    until(() => mgr().GetCurStep() === BattleStep.fighting);
    // The battle was left in turn 3 and went on behind the screen. It comes back in turn 5, so the
    // player joins it where it is and not where he left it.
    expect([mgr().GetEBtlStartType(), left.GetPhaFight().EvtMgr.GetCurTurn()]).toEqual([BtlStartType.back, 5]);
    mgr().BackGroundAllBtl();
    testHost.advance(1000);
    // After a while it has gone on by one more turn.
    mgr().RefrontNormalBtl(true);
    until(() => mgr().GetCurStep() === BattleStep.fighting);
    expect(left.GetPhaFight().EvtMgr.GetCurTurn()).toBe(6);
    // Starting the battle that is already on screen changes nothing. It must not fall back to its
    // opening.
    mgr().StartBtl(left);
    expect(mgr().GetCurStep()).toBe(BattleStep.fighting);
  });

  it('is no replay: those end when they are left', () => {
    const heardOf = vi.fn();
    Observer.addEventListener(Evt.replaySkipped, heardOf);
    const replay = battle(Object.assign(new BtlReportReqParam(), { idReport: 9 }));
    until(() => mgr().GetCurStep() === BattleStep.fighting);
    mgr().BackGroundAllBtl();
    testHost.advance(1000);
    // Leaving a replay counts as skipping it. It is told once, ended and taken out of the queue,
    // and no award is asked for.
    expect([heardOf.mock.calls.length, replay.GetEPha(), BtlTypeMgr.Ins.HasBtl(), requests()]).toEqual([1, BtlPha.ended, false, 0]);
  });

  it('leaves the field alone when it ends without an award', () => {
    const replay = battle(Object.assign(new BtlReportReqParam(), { idReport: 9, startType: 0 }));
    // With start type 0 the replay stays off the screen, and it has ended by the time the helper
    // returns.
    expect(replay.GetEPha()).toBe(BtlPha.ended);
    battle();
    until(() => mgr().GetCurStep() === BattleStep.fighting);
    const other = battle(Object.assign(new BtlReportReqParam(), { idReport: 10, startType: 0 }));
    // The second replay ends while another battle is on screen. The ground and the roles belong to
    // that battle and have to stay.
    expect([other.GetEPha(), ground.type, !!RoleMgr.Ins.GetRole(1, 1)]).toEqual([BtlPha.ended, MapType.battle, true]);
  });
});

describe('nothing of a battle is left', () => {
  it.each<[string, () => void, number[]]>([
    // The login closes all windows by itself.
    ['when the link is lost', () => BtlTypeMgr.Ins.OnConnectClose(), [Evt.battleShowCleanedUp]],
    ['after a relogin', () => Observer.dispatchEvent(Evt.relogin), []],
  ])('%s', (_when, end, told) => {
    // The end is tried during the opening, during the fight, and after the show, when only the
    // award is still due.
    for (const step of [BattleStep.start, BattleStep.fighting, BattleStep.none]) {
      battle();
      until(() => mgr().GetCurStep() === step);
      link.taken();
      // The opening has been noted already. From here on only what the end itself causes should
      // count.
      heard.length = 0;
      end();
      // After the show its clean-up has been told before and must not come twice. The running map
      // is told in each case.
      const over = [...(step === BattleStep.none ? [] : told), Evt.backOnRunningMap];
      expect([mgr().IsInBattle(), BtlTypeMgr.Ins.HasBtl(), RoleMgr.Ins.GetRole(1, 1, false), heard]).toEqual([
        false,
        false,
        undefined,
        over,
      ]);
      // The player changes the tab.
      mgr().BackGroundAllBtl();
      testHost.advance(5000);
      award();
      // A late award is still announced, but nothing else follows: no request goes out and the
      // running map is not told again.
      expect([requests(), heard]).toEqual([0, [...over, Evt.battleAwardHandled]]);
    }
  });
});
