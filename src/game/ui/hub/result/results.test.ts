/*
 * Runs the result window against real skins, a test link and a simulated clock, and checks what it
 * shows, when it closes and what it starts next. `ended` builds a finished map battle with its
 * record, and the local `open` passes such a pair to `WndBattleRes` and returns the controls.
 * Requests for a new battle are caught in `asked`, so an empty list proves that nothing followed.
 * Time moves only through `testHost`, which is why each check of a countdown or a closing window
 * comes after an advance.
 */
import { Item } from '#wire/Item';
import '#game/ui/pve/journey/WndTeamLevUp';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow, startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { BtlKind } from '#game/battle/flow/BtlKind';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlTypeResItem, PKResultRet } from '#game/battle/flow/BtlTypeResMgr';
import { FightPha } from '#game/battle/flow/phases';
import { addFight, newBattle } from '#game/battle/report/testing/reports';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { hearing } from '#game/msg/testing/hearing';
import { TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Ranking } from '#wire/Ranking';
import { UserData } from '#wire/UserData';
import { readSkins } from '#world/content/skins/skins';
import { RegAllWnd } from '../../RegAllWnd';
import { WndWarReportInfo } from '../../reports/WndWarReportInfo';
import { WND } from '../../windows';
import { WndBarrageTalkBattle } from '../panel/WndBarrageTalkBattle';
import { WndBattleRes } from './WndBattleRes';

const FIRST = 100001;

/**
 * Fills in only what the window needs: the map in its slot, a first unit of events that carries
 * the outcome as 1 or 0, and the signal that all events have arrived. The items go into the
 * record, not into the battle.
 */
function ended(map: number, won = true, ...items: ItemBase[]): [BtlTypeBase, BtlTypeResItem] {
  const battle = newBattle();
  battle.Data.SetData(Slot.map, map);
  battle.Data.Info.OnOneUnitBeg({ battleId: map, roundCount: 20, bWin: Number(won) });
  battle.Data.Info.OnAllEvtRcv();
  return [battle, Object.assign(new BtlTypeResItem(map), { mItems: items })];
}

describe('the result of a battle', () => {
  let asked: unknown[];
  const isOpen = () => UIMgr.Ins.IsWndVisible(WND.WndBattleRes);
  const open = (...result: [BtlTypeBase, BtlTypeResItem]) => {
    WndBattleRes.Ins.Open(...result);
    return openTestWindow(WndBattleRes, readSkins('hub')).ui;
  };

  beforeEach(() => {
    RegAllWnd();
    useTestSkins(readSkins('hub'));
    new TestPlayer();
    TestLink.open();
    // Two maps in chapter 1 and one in chapter 2. So `FIRST` has a successor in its own chapter,
    // `FIRST + 1` ends a chapter, and `FIRST + 2` has nothing after it.
    const chapters = [1, 1, 2];
    fillTable(
      s_sgmap.Ins,
      chapters.map((sk_chapter, i) => ({ sk_id: FIRST + i, sk_chapter, sk_activity_type: 0 })),
    );
    fillTable(
      s_item_type.Ins,
      [Item.teamExperience, Item.gold, Item.friendshipMedal].map((sk_id) => ({ sk_id, sk_name: `thing ${sk_id}` })),
    );
    asked = [];
    // The replacement records the request and starts nothing; `void` drops the number that `push`
    // returns.
    vi.spyOn(BtlTypeMgr.Ins, 'ReqBtl').mockImplementation((request) => void asked.push(request));
  });

  it('says what a won map has brought, and goes on with the next one by itself', () => {
    const ui = open(
      ...ended(FIRST, true, new ItemBase(Item.teamExperience, 50), new ItemBase(Item.gold, 200), new ItemBase(Item.friendshipMedal, 2)),
    );
    expect([ui.g_Suc.visible, ui.g_Failed.visible, ui.g_next.visible]).toEqual([true, false, true]);
    // Only experience and gold have a place among the base numbers; the medal appears just as an
    // item.
    expect([...ui.Trial_Base_Num].map(({ text }) => text)).toEqual(['50', '200']);
    // Experience is shown on its bar, not in a slot.
    expect([...ui.TrialItem].filter(({ parent }) => parent?.visible).length).toBe(2);
    testHost.advance(1000);
    // Either digit is accepted, so the check does not depend on whether the countdown has already
    // ticked at exactly one second.
    expect(ui.labAutoClose.text).toMatch(/ [45]$/);
    testHost.advance(6000);
    // The single request must be for `FIRST + 1`, which shows that the window closed by going on
    // and did not merely time out.
    expect([isOpen(), asked]).toEqual([false, [expect.objectContaining({ mapId: FIRST + 1 })]]);
  });

  it.each([
    ['the player has switched it off', FIRST, true, 1],
    ['the map was lost', FIRST, false, 0],
    ['nothing comes after it', FIRST + 2, true, 0],
  ])('only closes when %s', (_why, map, won, autoNextOff) => {
    // The stored flag means "off", while the check box means "on", so the two are expected to be
    // opposites: 1 gives an empty box, 0 a ticked one.
    UserDataMgr.Ins.SetData(UserData.autoNextOff, autoNextOff);
    const ui = open(...ended(map, won));
    expect([ui.g_Failed.visible, ui.checkAutoNext.selected]).toEqual([!won, !autoNextOff]);
    testHost.advance(8000);
    expect([isOpen(), asked]).toEqual([false, []]);
  });

  it('hands the last map of a chapter over to the main task', () => {
    // The main task is stubbed, so the test counts that it was called once without running what it
    // would open.
    const task = vi.spyOn(WndBarrageTalkBattle.Ins, 'OnBtnTaskMain').mockImplementation(() => {});
    expect(open(...ended(FIRST + 1)).btnNext.label).toBe('#440000052');
    testHost.advance(7000);
    expect([isOpen(), asked, task.mock.calls.length]).toEqual([false, [], 1]);
  });

  it('starts no battle while the player reads the details', () => {
    const ui = open(...ended(FIRST));
    tapObject(ui.btnReportWin);
    // Twenty seconds is far beyond the 7 or 8 after which the other tests find the window closed,
    // so a countdown that was still running would show up here.
    testHost.advance(20_000);
    expect([isOpen(), asked, ui.labAutoClose.text]).toEqual([true, [], '']);
  });

  it.each<[string, Record<string, string>, () => void]>([
    ['it is closed while its skin is loading', {}, () => UIMgr.Ins.CloseAllWindow()],
    ['its skin does not come', { BattleResSkin: '' }, () => testHost.frame()],
  ])('lets go of the battle when %s', (_why, skins, happen) => {
    startScene();
    useTestSkins(skins);
    const gone = vi.spyOn(BtlTypeMgr.Ins, 'DelType');
    const [battle, record] = ended(FIRST);
    // Opens directly, because the `open` helper would load the complete skins and finish opening,
    // and both cases must end before that.
    WndBattleRes.Ins.Open(battle, record);
    happen();
    // Exactly one call with this battle is expected: none would leave the battle registered, and
    // two would release it twice.
    expect([isOpen(), gone.mock.calls]).toEqual([false, [[battle]]]);
  });

  it('waits for its turn', () => {
    const coming: unknown[] = [];
    Observer.addEventListener(Evt.battleResultComing, ({ data }) => coming.push((data as BtlTypeBase).Data.GetData(Slot.map)));
    const [first, second] = [ended(FIRST), ended(FIRST + 1, false)];
    const ui = open(...first);
    // The second result is accepted at once, but it is announced only when its turn comes, so
    // `coming` still holds just the first map.
    expect([WndBattleRes.Ins.Open(...second), WndBattleRes.Ins.HasOther(), coming]).toEqual([true, true, [FIRST]]);
    tapObject(ui.btnConfirm);
    testHost.advance(500);
    // Closing the first result brings up the second in the same window. The second battle was
    // lost, so the visible defeat panel proves that the contents were replaced.
    expect([isOpen(), coming, WndBattleRes.Ins.ui.g_Failed.visible]).toEqual([true, [FIRST, FIRST + 1], true]);
  });

  it('of a contest leads to what everybody has done, though the battle has no report of its own yet', () => {
    const battle = newBattle(BtlKind.pk);
    battle.Data.SetData(Slot.type, Ranking.contest);
    // A fight without events or units, ended with 0, stands for a lost contest that has nothing of
    // its own to report.
    addFight(battle.Data.Info, [], {}, 0).OnAllEvtRcv();
    const mPkInfo = Object.assign(new PKResultRet(), { nToptenzType: Ranking.contest });
    const ui = open(battle, Object.assign(new BtlTypeResItem(1), { mPkInfo }));
    expect([ui.g_Failed_Button.visible, WndBattleRes.Ins.ctr('g_Contest_f')?.visible]).toEqual([false, true]);
    const details = vi.spyOn(WndWarReportInfo.Ins, 'Open');
    WndBattleRes.Ins.TouchCtrl('btnReportFailed');
    // The details open on top: they get the battle itself, and the result stays open until it is
    // closed separately.
    expect([details.mock.calls, isOpen()]).toEqual([[[battle]], true]);
    WndBattleRes.Ins.TouchCtrl('btnClose');
    expect(isOpen()).toBe(false);
  });

  it('does not exist for battles that were left', () => {
    const left = hearing(Evt.battleEndedWithoutResult);
    const [battle, record] = ended(FIRST);
    // `NoRes` makes `Open` refuse the battle. The battle is then handed on through the event that
    // `left` collects.
    vi.spyOn(battle.GetPhaRes(), 'NoRes').mockReturnValue(true);
    expect([WndBattleRes.Ins.Open(battle, record), isOpen(), left]).toEqual([false, false, [battle]]);
  });

  it('leads to where the player wants to become stronger, and not back after that', () => {
    const go = vi.spyOn(ZXGoFuncMgr.Ins, 'OnGoFunc').mockReturnValue();
    const [battle, record] = ended(FIRST, false);
    battle.Data.SetData(Slot.type, Ranking.arena);
    // This end phase gives the fight a way back, which the choice of `btnLottery` has to override.
    // One recorded destination therefore means that the return did not happen as well.
    vi.spyOn(battle.GetPhaFight(), 'GetEEndPha').mockReturnValue(FightPha.frontAgain);
    tapObject(open(battle, record).btnLottery);
    testHost.advance(500);
    expect([isOpen(), go.mock.calls.map(([way]) => way)]).toEqual([false, [Func.recruitment]]);
  });

  it('stays open when another battle, which leads back to nowhere, ends without an award', () => {
    open(...ended(FIRST));
    const [battle, record] = ended(FIRST);
    battle.Data.SetData(Slot.type, Ranking.guildFort);
    vi.spyOn(battle.GetPhaRes(), 'NoRes').mockReturnValue(true);
    // `Open` returns false for the second battle, but that refusal must not close the window that
    // belongs to the first.
    expect([WndBattleRes.Ins.Open(battle, record), isOpen()]).toEqual([false, true]);
  });
});
