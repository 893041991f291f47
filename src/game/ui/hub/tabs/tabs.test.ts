import '#game/ui/allWindows';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { openTestWindow, startScene } from '#core/window/testing/testWindows';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { WND_INFO } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import * as check from '#game/flag/check';
import { TestLink } from '#game/msg/testing/TestLink';
import { WndCampTemple } from '#game/ui/hero/campTemple/WndCampTemple';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { readSkins } from '#world/content/skins/skins';
import { WndBagNew } from '../../bag/WndBagNew';
import { RegAllWnd } from '../../RegAllWnd';
import { keepWnds, WND } from '../../windows';
import { TabNo } from './TabNo';
import { WndBattle } from './WndBattle';

let wnd: WndBattle;
let link: TestLink;

const chosen = () => {
  const { ui } = wnd;
  const buttons = { fight: ui.btnFight, heroes: ui.btnCard, city: ui.btnMap, bag: ui.btnBagNew };
  return Object.entries(buttons).flatMap(([name, { selected }]) => (selected ? [name] : []));
};

beforeEach(() => {
  startScene();
  RegAllWnd();
  UIMgr.Ins.SetKeepWnds(keepWnds);
  link = TestLink.open();
  vi.spyOn(BattleMgr.Ins, 'RefrontNormalBtl').mockReturnValue(undefined);
  vi.spyOn(BattleMgr.Ins, 'BackGroundAllBtl').mockReturnValue(undefined);
  wnd = openTestWindow(WndBattle, readSkins('hub'));
});

describe('the tabs of the main screens', () => {
  it('open their window, and lead back', () => {
    const then = vi.fn();
    tapObject(wnd.ui.btnBagNew);
    testHost.frame();
    expect([chosen(), UIMgr.Ins.IsWndVisible(WND.WndBagNew), wnd.IsFight]).toEqual([['bag'], true, false]);
    expect(BattleMgr.Ins.BackGroundAllBtl).toHaveBeenCalled();
    wnd.OnBtnTab(TabNo.fight, then);
    expect([chosen(), UIMgr.Ins.IsWndVisible(WND.WndBagNew), then.mock.calls.length]).toEqual([['fight'], false, 1]);
    wnd.RetToLastTab();
    expect(chosen()).toEqual(['bag']);
    // Closing the bag shows the map.
    WndBagNew.Ins.SimpleClose();
    expect(chosen()).toEqual(['fight']);
  });

  it('stay where they are when the player may not leave, and go on when he agrees', () => {
    let agree = () => {};
    vi.spyOn(WndCampTemple.Ins, 'OnCheckSwapEnd').mockImplementation((leave = () => {}) => {
      agree = leave;
      return false;
    });
    tapObject(wnd.ui.btnBagNew);
    expect(chosen()).toEqual(['fight']);
    agree();
    expect(chosen()).toEqual(['bag']);
  });

  it('give way to the map when somebody else closes their window, unless it opens again', () => {
    const refront = vi.mocked(BattleMgr.Ins.RefrontNormalBtl);
    for (const [leave, tab] of [
      [() => wnd.OnBtnTab(TabNo.bag), 'bag'],
      [() => UIMgr.Ins.CloseWindow(WND.WndBagNew), 'fight'],
    ] as const) {
      wnd.OnBtnTab(TabNo.bag);
      testHost.frame();
      leave();
      testHost.frame();
      expect(chosen()).toEqual([tab]);
    }
    expect(refront).toHaveBeenCalledOnce();
  });

  it('tell who taps one that is closed or not there yet', () => {
    const missing = vi.fn();
    UIMgr.Ins.AddListener(UIEvent.ON_MISSING_WINDOW, missing);
    delete WND_INFO[WND.WndHeroList];
    tapObject(wnd.ui.btnCard);
    expect([chosen(), missing.mock.calls.length]).toEqual([['fight'], 1]);
    vi.spyOn(check, 'FuncOpen').mockReturnValueOnce(false);
    tapObject(wnd.ui.btnBagNew);
    expect(chosen()).toEqual(['fight']);
  });

  it('run a step for which there is no tab at once, and leave windows open that were named before', () => {
    const then = vi.fn();
    wnd.OnBtnTab(9, then);
    expect([then.mock.calls.length, chosen()]).toEqual([1, ['fight']]);
    wnd.OnBtnTab(TabNo.bag);
    testHost.frame();
    wnd.SetExceptWnd(WND.WndBagNew);
    wnd.OnBtnTab(TabNo.fight);
    expect(UIMgr.Ins.IsWndVisible(WND.WndBagNew)).toBe(true);
  });

  it('tell the server once a minute that somebody is there, from half an hour on', () => {
    const signs = () => link.taken().filter(([name]) => name === 'Msgh5new.CreateClientActHeartBeatReq').length;
    const walk = () => {
      for (const tab of [TabNo.bag, TabNo.fight]) wnd.OnBtnTab(tab);
      return signs();
    };
    expect(walk()).toBe(0);
    testHost.advance(30 * 60_000);
    expect([walk(), walk()]).toEqual([1, 0]);
    testHost.advance(60_000);
    expect(walk()).toBe(1);
  });
});
