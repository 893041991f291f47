import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { SceneLayerName, SceneMgr } from '#core/scene/SceneMgr';
import { openTestWindow, startScene } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { newBattle } from '#game/battle/report/testing/reports';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_team } from '#game/data/tables/s_team';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FIRST_MAP, idleMap } from '#game/map/run/testing/idleMap';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { testHost } from '#platform/host/testing/TestHost';
import { TouchEvents } from '#platform/input/TouchEvent';
import { tapObject } from '#platform/input/TouchInput';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { readSkins } from '#world/content/skins/skins';
import { MainCommon } from '../../common/MainCommon';
import { Greetings } from '../../Greetings';
import { RegAllWnd } from '../../RegAllWnd';
import { keepWnds, WND } from '../../windows';
import { WndBarrageTalkBattle } from '../panel/WndBarrageTalkBattle';
import { chapterProgress, expBar } from './hudRules';
import { WndBattleInfo } from './WndBattleInfo';

it.each([
  ['has one lap for each level', { lev: 3, exp: 25 }, 1, { value: 225, gained: 2 }],
  ['begins where the player is', { lev: 3, exp: 25 }, 0, { value: 25, gained: 0 }],
  ['does not climb for ever', { lev: 20, exp: 25 }, 12, { value: 25, gained: 0 }],
  ['does not run backwards', { lev: 1, exp: 25 }, 5, { value: 25, gained: 0 }],
])('the experience bar %s', (_what, now, last, expected) => {
  expect(expBar(now, last, 100)).toEqual(expected);
});

it('counts the maps of a chapter from the first one, and the days of a sign-up to their hour', () => {
  expect([0, 100003, 100099].map((passed) => chapterProgress(passed, 100010, 100001))).toEqual([
    { done: 0, total: 10, percent: 0 },
    { done: 3, total: 10, percent: 30 },
    { done: 99, total: 10, percent: 100 },
  ]);
});

describe('over the running map', () => {
  const set = (values: Record<number, number>) => {
    for (const [id, value] of Object.entries(values)) ZXComAttrMgr.Ins.QueryDataSet(1).set(Number(id), value);
  };
  let hud: WndBattleInfo;
  let link: TestLink;

  beforeEach(async () => {
    new TestPlayer();
    startScene();
    link = await idleMap(2);
    RegAllWnd();
    UIMgr.Ins.SetKeepWnds(keepWnds);
    fillTable(
      s_team.Ins,
      [1, 2, 3].map((sk_lev) => ({ sk_lev, sk_exp: 100 })),
    );
    set({ [Attr.teamLevel]: 2, [Attr.gold]: 12_500, [Attr.highestMap]: FIRST_MAP });
    hud = openTestWindow(WndBattleInfo, readSkins('hub'));
  });

  it('stands what the player has; the rest hides while a battle is shown', () => {
    const { ui } = hud;
    expect([ui.Player_Level.text, ui.Player_Money.text, ui.nickName.text]).toEqual(['2', '12.5#35000000002', '#21000400 2']);
    set({ [Attr.gold]: 3 });
    testHost.advance(2000);
    expect(ui.Player_Money.text).toBe('3');
    Observer.dispatchEvent(Evt.battleShowStarts, newBattle());
    expect(ui.g_hud.visible).toBe(false);
    Observer.dispatchEvent(Evt.backOnRunningMap);
    expect(ui.g_hud.visible).toBe(true);
  });

  it('sets windows aside for a battle and lets offers wait; both come with the map', () => {
    const offer = vi.fn();
    const shown = () => [UIMgr.Ins.IsWndVisible(WND.WndSetting), offer.mock.calls.length];
    UIMgr.Ins.OpenWindow(WND.WndSetting);
    testHost.frame();
    const battle = newBattle(BtlKind.pk);
    battle.Data.SetData(Slot.serial, 7);
    Observer.dispatchEvent(Evt.battleShowStarts, battle);
    Greetings.Ins.Add(offer);
    testHost.advance(3000);
    expect(shown()).toEqual([false, 0]);
    Observer.dispatchEvent(Evt.backOnRunningMap);
    testHost.advance(100);
    expect(shown()).toEqual([true, 0]);
    UIMgr.Ins.CloseWindow(WND.WndSetting);
    testHost.advance(3000);
    expect(shown()).toEqual([false, 1]);
  });

  it('tells what the map brings, until the player taps anywhere', () => {
    const { ui } = hud;
    const isOpenAfter = (control: typeof ui.g_nextLev) => {
      tapObject(control);
      testHost.advance(300);
      return ui.check.selected;
    };
    expect([ui.check, ui.check, ui.g_nextLev, ui.g_nextLev].map(isOpenAfter)).toEqual([true, false, true, false]);
    tapObject(ui.g_nextLev);
    expect(ui.check.selected).toBe(true);
    testHost.advance(100);
    SceneMgr.Ins.GetLayer(SceneLayerName.UILayer)?.emit(TouchEvents.TAP);
    expect(ui.check.selected).toBe(false);
  });

  it('counts down to the next gift, however often it is drawn anew, and then asks the server', () => {
    const asked = () => link.taken().filter(([name]) => name === 'MsgVD.CreateOnlineTimeUpdateReq').length;
    fillTable(s_achieve.Ins, [{ sk_id: 1, sk_achieveType: AchieveType.onlineGifts, sk_typeID: 1, sk_goalVal: 600 }]);
    set({ [Attr.onlineGiftSetAt]: TimeSeviceGet.Ins.NowSec, [Attr.onlineGiftTime]: 580 });
    hud.PartUI_OnLineGift();
    testHost.advance(12_000);
    hud.PartUI_OnLineGift();
    expect([hud.mLeftTime, asked()]).toEqual([8, 0]);
    // The phone is locked: time passes, and no timer runs.
    testHost.time += 6_000;
    testHost.advance(1_100);
    expect([hud.ui.lbl_onLine?.text, asked()]).toEqual(['00:00:01', 0]);
    testHost.advance(2_000);
    expect([hud.mLeftTime, asked()]).toEqual([0, 1]);
  });

  it('lets the voyages swell when their points land, though their panel has opened after it', () => {
    const { ui } = openTestWindow(WndBarrageTalkBattle, readSkins('hub'));
    hud.PartUI_GettingAni(24);
    testHost.advance(80);
    expect(ui.btnVoyage.scaleX).toBeGreaterThan(1);
    hud.PartUI_GettingAni(24);
    testHost.advance(500);
    expect(ui.btnVoyage.scaleX).toBe(1);
  });

  it('lets nobody challenge a boss below the level that it needs', () => {
    fillTable(s_sgmap.Ins, [
      { sk_id: FIRST_MAP, sk_activity_type: MapType.mainLine },
      { sk_id: FIRST_MAP + 1, sk_activity_type: MapType.mainLine, sk_need_lev: 3 },
    ]);
    const fights = vi.spyOn(MainCommon, 'WndBossPreOnBtnFight').mockReturnValue(undefined);
    const panel = openTestWindow(WndBarrageTalkBattle, readSkins('hub'));
    const challenges = [2, 3].map((level) => {
      set({ [Attr.teamLevel]: level });
      panel.OnBtnTaskMain();
      return fights.mock.calls.length;
    });
    expect(challenges).toEqual([0, 1]);
  });

  it('asks whoever has left a later boss to wait a moment', () => {
    const { ui } = openTestWindow(WndBarrageTalkBattle, readSkins('hub'));
    expect([ui.btnTask.enabled, ui.btnTask.label]).toEqual([true, expect.stringContaining('#310000515')]);
    const battle = newBattle();
    const later = ZX_GLOBAL.TASK_MAIN_CHALLENGE_NO_CD_LIMIT_MAPID + 1;
    fillTable(s_sgmap.Ins, [
      { sk_id: later, sk_activity_type: MapType.mainLine },
      { sk_id: later + 1, sk_activity_type: MapType.mainLine },
    ]);
    battle.Data.SetData(Slot.map, later);
    Observer.dispatchEvent(Evt.battleEndedWithoutResult, battle);
    expect([ui.btnTask.enabled, ui.btnTask.label]).toEqual([false, expect.stringContaining('#310000514')]);
    testHost.advance(11_000);
    expect(ui.btnTask.enabled).toBe(true);
  });
});
