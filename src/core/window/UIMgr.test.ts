import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { SceneMgr } from '#core/scene/SceneMgr';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { useThemeAdapter } from '#core/skin/skinFiles';
import { ZXEXMLParser } from '#core/skin/ZXEXMLParser';
import type { Parts } from '#core/ui/parts';
import type { GameEvent } from '#platform/events/GameEvent';
import { testHost } from '#platform/host/testing/TestHost';
import { TouchEvents } from '#platform/input/TouchEvent';
import { tapObject } from '#platform/input/TouchInput';
import { setLogSink } from '#platform/log';
import { frameLoop } from '#platform/time/FrameLoop';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { List } from '#platform/ui/list/List';
import { validator } from '#platform/ui/Validator';
import { skinText, startScene, useTestSkins } from './testing/testWindows';
import { UIBase } from './UIBase';
import { UIEvent } from './UIEvent';
import { UIMgr } from './UIMgr';
import { enterWindow, registerWindow, type WindowOptions, WND_INFO } from './WND_INFO';

const calls: string[] = [];

/** A window that records the calls of its hooks. */
class Noted<P extends Parts = { btnClose: typeof Button }> extends UIBase<P> {
  override OnCreateWindow(): void {
    calls.push('create');
  }
  override OnInit(): void {
    super.OnInit();
    calls.push('init');
  }
  override OnHideWindow(): void {
    calls.push('hide');
  }
}

const parts = { btnClose: Button };
const define = (name: string) => {
  const cls = class extends Noted {};
  registerWindow(`WndTest${name}`, cls, parts);
  return cls;
};
const [WndA, WndB] = ['A', 'B', 'C', 'Mask', 'Bar'].map(define);

const enter = (id: number, name: string, options: WindowOptions = {}) => enterWindow(id, `WndTest${name}`, options);
const open = (...ids: number[]) => {
  for (const id of ids) {
    UIMgr.Ins.OpenWindow(id);
    testHost.frame();
  }
};
/** The window ids from bottom to top. Hidden windows are in brackets. */
const stack = () => UIMgr.Ins.children.map((host) => (UIMgr.Ins.IsUIBase(host) ? (host.visible ? host.ID : [host.ID]) : host.name));

let told: [string, unknown][];
let log: string[];

beforeEach(() => {
  startScene();
  useTestSkins();
  calls.length = 0;
  told = [];
  log = [];
  setLogSink((_level, text) => log.push(text));
  for (const name of Object.values(UIEvent)) UIMgr.Ins.AddListener(name, (event: GameEvent) => told.push([event.type, event.data]));
});

describe('a window', () => {
  it('shows in the frame after it was opened, and its close button closes it', () => {
    enter(120, 'A');
    expect(UIMgr.Ins.OpenWindow(120)).toBe(true);
    expect([calls, UIMgr.Ins.OpenWindow(120)]).toEqual([[], false]);
    testHost.frame();
    expect(calls).toEqual(['create', 'init']);
    tapObject(singleton(WndA).ui.btnClose);
    expect([calls, stack()]).toEqual([['create', 'init', 'hide'], []]);
    expect(told).toEqual([
      ['ui_open', 120],
      ['ui_show', 120],
      ['ui_close', 120],
    ]);
  });

  it('that is opened again while it is shown hears each event once', () => {
    const heard: unknown[] = [];
    class Listening extends Noted {
      override OnInit(): void {
        this.AddObserver('news', ({ type }) => heard.push(type));
      }
    }
    registerWindow('WndTestListening', Listening, parts);
    enter(120, 'Listening');
    open(120, 120);
    Observer.dispatchEvent('news');
    expect(heard).toEqual(['news']);
  });

  it('keeps its skin for 30 seconds after it was closed', () => {
    enter(120, 'A');
    open(120);
    const first = UIMgr.Ins.QuerySkin(120);
    UIMgr.Ins.CloseWindow(120);
    testHost.advance(29_000);
    UIMgr.Ins.OpenWindow(120);
    expect([UIMgr.Ins.QuerySkin(120), calls]).toEqual([first, ['create', 'init', 'hide', 'init']]);
    UIMgr.Ins.CloseWindow(120);
    testHost.advance(30_100);
    expect([UIMgr.Ins.QuerySkin(120), singleton(WndA).curSkin]).toEqual([undefined, undefined]);
    calls.length = 0;
    open(120);
    tapObject(singleton(WndA).ui.btnClose);
    expect(calls).toEqual(['create', 'init', 'hide']);
  });

  it('begins at its start when it is opened again, if it is a dialog', () => {
    enter(120, 'A', { need_black: true });
    enter(845, 'B');
    const content = '<s:Group id="text"><s:Rect width="100" height="500"/></s:Group>';
    const skin = skinText(`<s:Scroller width="100" height="100">${content}</s:Scroller>`);
    useTestSkins({ TestASkin: skin, TestBSkin: skin });
    open(845, 120);
    const texts = [WndA, WndB].flatMap((cls) => singleton(cls).ctr('text', Group) ?? []);
    const places = () => texts.map(({ scrollV }) => scrollV);
    for (const text of texts) text.scrollV = 300;
    open(845, 120);
    expect(places()).toEqual([300, 300]);
    UIMgr.Ins.CloseAllWindow();
    open(845, 120);
    expect(places()).toEqual([0, 300]);
  });

  it('keeps its skin for good if it is to, however often it is closed', () => {
    enter(120, 'A');
    UIMgr.Ins.SetForverSkinWnds([120]);
    open(120);
    for (let i = 0; i < 2; i++) UIMgr.Ins.CloseWindow(120);
    UIMgr.Ins.CloseAllWindow();
    testHost.advance(31_000, 500);
    open(120);
    expect([calls, told.filter(([type]) => type === 'ui_close').length]).toEqual([['create', 'init', 'hide', 'init'], 1]);
  });

  it('that a hook closes at once can still be closed by its button later', () => {
    class Hasty extends Noted {
      override OnInit(): void {
        super.OnInit();
        if (calls.length < 3) this.SimpleClose();
      }
    }
    registerWindow('WndTestHasty', Hasty, parts);
    enterWindow(120, 'WndTestHasty');
    open(120);
    expect(stack()).toEqual([]);
    open(120);
    expect(stack()).toEqual([120]);
    tapObject(singleton(Hasty).ui.btnClose);
    expect(stack()).toEqual([]);
  });

  it('that its closing hook opens again stays open until it is closed the next time', () => {
    class Stubborn extends Noted {
      override OnHideWindow(): void {
        super.OnHideWindow();
        if (calls.length < 4) UIMgr.Ins.OpenWindow(120);
      }
    }
    registerWindow('WndTestStubborn', Stubborn, parts);
    enterWindow(120, 'WndTestStubborn');
    open(120);
    const seen = ['first', 'second'].map(() => {
      tapObject(singleton(Stubborn).ui.btnClose);
      testHost.frame();
      return [stack(), UIMgr.Ins.IsWndVisible(120)];
    });
    expect([seen, calls]).toEqual([
      [
        [[120], true],
        [[], false],
      ],
      ['create', 'init', 'hide', 'init', 'hide'],
    ]);
  });

  it('whose hook fails can be closed all the same', () => {
    class Faulty extends Noted {
      override OnUpdateUI(): void {
        throw new Error('no such hero');
      }
    }
    registerWindow('WndTestFaulty', Faulty, parts);
    enterWindow(120, 'WndTestFaulty');
    open(120);
    expect([stack(), log.join()]).toEqual([[120], expect.stringMatching(/^window 120: .*no such hero/)]);
    tapObject(singleton(Faulty).ui.btnClose);
    expect(stack()).toEqual([]);
  });

  it('is let go by the data that it showed, which stay as they are', () => {
    enter(120, 'A');
    useTestSkins({ TestASkin: skinText('<s:List id="list"/><s:Component id="view"><s:Skin><s:List id="list"/></s:Skin></s:Component>') });
    open(120);
    const model = [3, 5];
    const [own, inner] = [new ArrayCollection(model), new ArrayCollection(model)];
    singleton(WndA).InitTbl('list', undefined, own);
    (singleton(WndA).GetTouchCtrl('view', 'list') as List).dataProvider = inner;
    UIMgr.Ins.CloseAllWindow(true, true);
    expect([own.listenerCount(), inner.listenerCount(), model]).toEqual([0, 0, [3, 5]]);
  });

  it('is refused while payment is closed, if it sells something', () => {
    enter(120, 'A');
    enter(130, 'B');
    UIMgr.Ins.SetNotShowPayWnds(['TestASkin']);
    gGameAdp.GetData().CloseIOSPay(true);
    expect([120, 130, 999].map((id) => UIMgr.Ins.OpenWindow(id))).toEqual([false, true, false]);
  });

  it('is as large as the screen', () => {
    enter(120, 'A');
    open(120);
    SceneMgr.Ins.Stage?.resize(800, 1400);
    ZXScrObserver.dispatchEvent(ZXScrObserver.SIZE_CHG);
    testHost.frame();
    const host = UIMgr.Ins.QuerySkin(120);
    expect([host?.width, host?.height]).toEqual([800, 1400]);
  });

  it('closed while its skin loads does not come back', () => {
    enter(120, 'A');
    const answers: (() => void)[] = [];
    useThemeAdapter({ getTheme: (_path, onLoaded) => void answers.push(() => onLoaded(skinText('<s:Button id="btnClose"/>'))) });
    open(120);
    UIMgr.Ins.CloseWindow(120);
    answers[0]();
    testHost.frame();
    expect([calls, stack()]).toEqual([[], []]);
    open(120);
    expect(stack()).toEqual([120]);
  });

  it('tells the player when he waits for its skin, unless he has not asked for it', () => {
    enter(120, 'A');
    enter(121, 'B', { opensByItself: true });
    enter(122, 'C');
    useThemeAdapter({ getTheme: () => {} });
    const late: unknown[] = [];
    UIMgr.Ins.AddListener(UIEvent.ON_SKIN_LATE, ({ data }) => late.push(data));
    open(120, 121, 122);
    UIMgr.Ins.CloseWindow(122);
    testHost.advance(700);
    const before = [...late];
    testHost.advance(5000);
    expect([before, late]).toEqual([[], [120]]);
  });

  it.each([
    ['is missing', ''],
    ['is broken', '<s:Skin'],
    ['cannot be built', skinText('<s:Button id="btnClose" numChildren="1"/>')],
  ])('whose skin %s leaves one log line, and opens once it is there', (_what, text) => {
    enter(120, 'A');
    useTestSkins({ TestASkin: text });
    const told = vi.fn();
    UIMgr.Ins.AddListener(UIEvent.ON_SKIN_FAILED, told);
    open(120);
    expect(told).toHaveBeenCalledOnce();
    expect([log.length, log[0], calls]).toEqual([1, expect.stringMatching(/^120 skin设置为空: .*TestASkin/), []]);
    // A window that shows nothing gets no touches.
    expect(UIMgr.Ins.hitTest(300, 300)).toBeUndefined();
    if (text.includes('numChildren')) return;
    useTestSkins();
    open(120);
    expect([calls, stack()]).toEqual([['create', 'init'], [120]]);
  });

  it.each([
    ['a main screen', {}, [120], 'TestASkin'],
    ['one that opens by itself', { opensByItself: true }, [], 'TestASkin'],
    ['a main screen without the skin of its rows', { needSkins: ['RowSkin'] }, [120], 'RowSkin'],
    ['the page of a tab', {}, [], 'TestASkin'],
  ])('that no tap opens tells once, and comes when its skins do: %s', (what, options, keepWnds, missing) => {
    enter(120, 'A', options);
    UIMgr.Ins.SetKeepWnds(keepWnds);
    useTestSkins({ [missing]: '' });
    const told = vi.fn();
    UIMgr.Ins.AddListener(UIEvent.ON_SKIN_FAILED, told);
    if (what.includes('page')) UIMgr.Ins.OpenPage(() => open(120));
    else open(120);
    testHost.advance(18_000);
    expect([told.mock.calls.length, log.length, calls]).toEqual([1, 1, []]);
    useTestSkins();
    testHost.advance(3200);
    expect(calls).toEqual(['create', 'init']);
  });

  it.each([
    ['comes as soon as they are there', 10_000, 3200],
    ['is shown without them in the end', 16_000, 0],
  ])('that lacks the skins of its rows %s, and keeps nobody else waiting for long', (_what, awayMs, comesMs) => {
    enter(120, 'A', { needSkins: ['RowSkin'] });
    useTestSkins({ RowSkin: '' });
    UIMgr.Ins.OpenPage(() => open(120));
    testHost.advance(10_000);
    expect([calls, UIMgr.Ins.IsOccupied]).toEqual([[], true]);
    testHost.advance(awayMs - 10_000);
    if (comesMs) useTestSkins();
    testHost.advance(comesMs);
    expect([calls, UIMgr.Ins.IsOccupied]).toEqual([['create', 'init'], false]);
  });
});

it('a window waits for what comes late, however late that is, but not beyond its end', () => {
  enter(120, 'A');
  open(120);
  const wnd = singleton(WndA);
  const seen: unknown[] = [];
  let row = '';
  const wait = (name: string, afterMs?: number) =>
    wnd.whenThere(
      () => row,
      (found) => seen.push([name, found]),
      afterMs,
    );
  wait('at once');
  wait('after its pause', 5000);
  wait('given up')();
  testHost.advance(3000);
  row = 'row';
  testHost.frame();
  expect(seen).toEqual([['at once', 'row']]);
  testHost.advance(2100);
  expect(seen.slice(1)).toEqual([['after its pause', 'row']]);
  row = '';
  wait('closed');
  UIMgr.Ins.CloseWindow(120);
  open(120);
  row = 'row';
  testHost.frame();
  expect(seen.length).toBe(2);
});

it('a window takes on a state of its skin, also one that was asked for while it was hidden', () => {
  enter(120, 'A');
  const label = '<s:Label id="txt" text="plain" text.busy="wait" text.done="there"/>';
  useTestSkins({ TestASkin: skinText(label).replace('<s:Skin', '<s:Skin states="busy,done"') });
  open(120);
  const wnd = singleton(WndA);
  const seen: unknown[] = [];
  const text = () => wnd.ctr('txt', Label)?.text;
  wnd.setCurState('busy', () => seen.push(text()));
  testHost.frame();
  wnd.setCurState('');
  testHost.frame();
  seen.push(text());
  UIMgr.Ins.CloseWindow(120);
  wnd.setCurState('done');
  open(120);
  expect([...seen, text()]).toEqual(['wait', 'plain', 'there']);
});

describe('the stack of windows', () => {
  it('orders by id, hides what a full-screen window covers, and keeps the mask under the smallest that asks', () => {
    enter(845, 'A');
    enter(300, 'B', { fullScr: { keepWnds: [] } });
    enter(120, 'C', { need_black: true });
    enter(853, 'Mask');
    WND_INFO.BlackID = 853;
    open(120, 845);
    expect(stack()).toEqual([845, 853, 120]);
    open(300);
    expect(stack()).toEqual([[845], 300, 853, 120]);
    expect([told[told.length - 1], UIMgr.Ins.idBlackRelatedWnd]).toEqual([['ui_show', 300], 120]);
    expect(told).toContainEqual(['ui_fullscr', 300]);
    UIMgr.Ins.CloseBlackRelateWnd();
    expect(stack()).toEqual([[845], 300]);
    UIMgr.Ins.CloseWindow(300);
    expect([stack(), told[told.length - 2]]).toEqual([[845], ['ui_fullscr', 0]]);
  });

  it('lets a window that could not be loaded neither hide the others nor hold the mask above them', () => {
    enter(120, 'A', { need_black: true, fullScr: { keepWnds: [] } });
    enter(121, 'B', { need_black: true });
    enter(122, 'C');
    useTestSkins({ TestASkin: '' });
    open(122, 120, 121);
    expect([UIMgr.Ins.idBlackRelatedWnd, UIMgr.Ins.mFullScrWndID, UIMgr.Ins.IsWndVisible(122)]).toEqual([121, 0, true]);
  });

  it('takes the mask and the top bar from a window as soon as it fades out', () => {
    enter(845, 'A', { need_black: true, showTop: true });
    enter(120, 'B', { need_black: true, showTop: true, fullScr: { keepWnds: [] }, ani: true });
    enter(852, 'Bar');
    enter(853, 'Mask');
    Object.assign(WND_INFO, { TopID: 852, BlackID: 853 });
    open(845, 120);
    expect(stack()).toEqual([[845], 853, 120, 852]);
    UIMgr.Ins.CloseWindow(120);
    testHost.advance(200);
    expect([stack(), UIMgr.Ins.idBlackRelatedWnd]).toEqual([[853, 845, 852], 845]);
  });

  it('keeps the top bar above the smallest window that wants it', () => {
    enter(700, 'A', { showTop: true });
    enter(600, 'B', { showTop: true });
    enter(100, 'C');
    enter(852, 'Bar');
    WND_INFO.TopID = 852;
    open(100, 700);
    expect(stack()).toEqual([700, 852, 100]);
    open(600);
    expect(stack()).toEqual([700, 600, 852, 100]);
    UIMgr.Ins.CloseWindow(600);
    expect(stack()).toEqual([700, 852, 100]);
    UIMgr.Ins.CloseWindow(700);
    expect(stack()).toEqual([100]);
  });

  it('shows the top bar above the mask of a window that was opened over it', () => {
    enter(700, 'A', { showTop: true });
    enter(120, 'B', { need_black: true });
    enter(852, 'Bar');
    enter(853, 'Mask');
    Object.assign(WND_INFO, { TopID: 852, BlackID: 853 });
    open(700, 120);
    expect(stack()).toEqual([700, 853, 852, 120]);
    UIMgr.Ins.CloseWindow(120);
    expect(stack()).toEqual([700, 852]);
  });

  it('keeps what floats above the screens below the mask of a dialog', () => {
    enter(700, 'A', { showTop: true });
    enter(120, 'B', { need_black: true });
    enter(63, 'C', { belowMask: true });
    enter(852, 'Bar');
    enter(853, 'Mask');
    Object.assign(WND_INFO, { TopID: 852, BlackID: 853 });
    open(700, 63);
    expect(stack()).toEqual([700, 852, 63]);
    open(120);
    expect(stack()).toEqual([700, 63, 853, 852, 120]);
    UIMgr.Ins.CloseWindow(120);
    expect(stack()).toEqual([700, 852, 63]);
  });

  it('leaves neither mask nor hidden windows behind when the end of a dialog closes all others', () => {
    /** As after a new level: a guide begins, and leads the player to another tab. */
    class LevelUp extends Noted {
      override OnHideWindow(): void {
        UIMgr.Ins.CloseAllWindow();
      }
    }
    registerWindow('WndTestLevelUp', LevelUp, parts);
    enter(845, 'A');
    enter(300, 'B', { need_black: true });
    enterWindow(120, 'WndTestLevelUp', { need_black: true, ani: true, fullScr: { keepWnds: [] } });
    enter(853, 'Mask');
    WND_INFO.BlackID = 853;
    UIMgr.Ins.SetKeepWnds([845]);
    for (const others of [[845], [845, 300]]) {
      open(...others, 120);
      tapObject(singleton(LevelUp).ui.btnClose);
      testHost.advance(200);
      expect([stack(), UIMgr.Ins.idBlackRelatedWnd]).toEqual([[845], 0]);
    }
  });

  it('leaves windows alone that are kept from a full-screen window, a backup or a general closing', () => {
    enter(845, 'A');
    enter(500, 'B');
    enter(300, 'C', { fullScr: { keepWnds: [500] } });
    open(845, 500, 300);
    expect(stack()).toEqual([[845], 500, 300]);
    UIMgr.Ins.SetKeepWnds([500]);
    expect(UIMgr.Ins.BackUpAllCurWnds()).toEqual([845, 300]);
    UIMgr.Ins.Refresh();
    expect(stack()).toEqual([[845], 500, [300]]);
    UIMgr.Ins.RecoverAllWnds();
    UIMgr.Ins.Refresh();
    expect(stack()).toEqual([[845], 500, 300]);
    UIMgr.Ins.CloseAllWindow();
    expect(stack()).toEqual([500]);
  });

  it('sets a window aside for one that was opened from it', () => {
    enter(500, 'A', { AddToRetOp: true });
    enter(400, 'B', { AddToRetOp: true });
    open(500, 400);
    expect(stack()).toEqual([[500], 400]);
    UIMgr.Ins.CloseWindow(400);
    expect(stack()).toEqual([500]);
  });

  it('lets touches through where a window shows nothing', () => {
    enter(500, 'A');
    enter(400, 'B');
    const rect = (x: number) => skinText(`<s:Rect x="${x}" width="100" height="100" fillColor="1"/>`);
    useTestSkins({ TestASkin: rect(0), TestBSkin: rect(50) });
    open(500, 400);
    const hit = (x: number) => (UIMgr.Ins.hitTest(x, 50) as { ID?: number } | undefined)?.ID;
    expect([hit(20), hit(70), hit(200)]).toEqual([500, 400, undefined]);
  });
});

describe('new ids', () => {
  it('move open and loading windows, and destroy closed ones', () => {
    enter(-800, 'A');
    enter(-799, 'B');
    enter(-100, 'C');
    const answers: (() => void)[] = [];
    open(-800, -100);
    useThemeAdapter({ getTheme: (_path, onLoaded) => void answers.push(() => onLoaded(skinText('<s:Button id="btnClose"/>'))) });
    open(-799);
    UIMgr.Ins.CloseWindow(-100);
    enter(61, 'A');
    enter(64, 'B');
    enter(65, 'C');
    UIMgr.Ins.ReflectWnds([-800, -799, -100], [61, 64, 65]);
    answers[0]();
    testHost.frame();
    expect(stack()).toEqual([64, 61]);
    expect([UIMgr.Ins.QuerySkin(-100), UIMgr.Ins.QuerySkin(65)]).toEqual([undefined, undefined]);
    useTestSkins();
    open(65);
    testHost.advance(31_000);
    expect(stack()).toEqual([65, 64, 61]);
    tapObject(singleton(WndB).ui.btnClose);
    expect(stack()).toEqual([65, 61]);
  });

  it('of another class close the window that stood there', () => {
    enter(-999, 'A');
    open(-999);
    enter(11, 'B');
    UIMgr.Ins.ReflectWnds([-999], [11]);
    open(11);
    expect([stack(), singleton(WndA).curSkin, !!singleton(WndB).curSkin]).toEqual([[11], undefined, true]);
  });
});

it('draws a window of 100 parts in the frame after the tap, and lays out only what changed when it reopens', () => {
  enter(120, 'A');
  useTestSkins({ TestASkin: skinText(Array.from({ length: 100 }, (_, i) => `<s:Label id="l${i}" text="${i}"/>`).join('')) });
  const compilings = vi.spyOn(ZXEXMLParser.prototype, 'parse');
  const opener = new Group();
  opener.addEventListener(TouchEvents.TAP, () => UIMgr.Ins.OpenWindow(120));
  const drawn: boolean[] = [];
  const stopDrawing = frameLoop.on('draw', () => drawn.push(!!singleton(WndA).ctr('l99')?.drawing));
  tapObject(opener);
  testHost.frame();
  stopDrawing();
  expect(drawn).toEqual([true]);
  const label = singleton(WndA).ctr('l99');
  UIMgr.Ins.CloseWindow(120);
  testHost.frame();
  validator.steps = { properties: 0, sizes: 0, layouts: 0 };
  UIMgr.Ins.OpenWindow(120);
  testHost.frame();
  expect(singleton(WndA).ctr('l99')).toBe(label);
  expect(compilings).toHaveBeenCalledTimes(1);
  expect(validator.steps.properties + validator.steps.sizes + validator.steps.layouts).toBeLessThan(10);
});
