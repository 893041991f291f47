import { afterAll, beforeEach, describe, expect, it } from 'vitest';
import { ZXComStrPre } from '#core/base/ZXComStrPre';
import { setLauncherTexts } from '#core/host/adapters';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import type { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { ConfirmInfo, tmpComfInfo } from './ConfirmInfo';
import { tmpConfirmInfo } from './ConfirmInfo2';
import { startScene, useTestSkins } from './testing/testWindows';
import { UIMgr } from './UIMgr';
import { baseWindows, WND_BASEID } from './WND_BASEID';
import { enterWindow } from './WND_INFO';
import { WndConfirm } from './WndConfirm';
import { WndConfirm2 } from './WndConfirm2';

let stage: Stage;

beforeEach(() => {
  stage = startScene();
  useTestSkins();
  setLauncherTexts(() => ({ Get: (id) => `#${id}`, Format: (id, ...values) => `#${id}(${values})` }));
});

afterAll(() => setLauncherTexts(() => ZXComStrPre.Ins));

const isOpen = () => UIMgr.Ins.IsWndVisible(WND_BASEID.WND_CONFIRM);

describe('the launcher dialog', () => {
  it('shows the question, and runs the answer after it has closed', () => {
    const answers: unknown[] = [];
    tmpComfInfo
      .get()
      .SetBtnNum(2)
      .SetContent('<b>Leave</b>?')
      .SetCbFunc((...args) => answers.push(isOpen(), ...args), undefined, ['x'])
      .OpenWnd();
    testHost.frame();
    const { ui } = WndConfirm.Ins;
    expect([ui.Content0.text, ui.Txt_Title.text, ui.Btn_Yes.visible, ui.Btn_Yes2.visible]).toEqual(['Leave?', '#55', true, false]);
    tapObject(ui.Btn_No);
    expect([isOpen(), answers]).toEqual([false, []]);
    tmpComfInfo.OpenWnd();
    tapObject(ui.Btn_Yes);
    expect(answers).toEqual([false, 'x']);
  });

  it('does not take the second half of a double tap for the answer to the question that follows', () => {
    const { touch } = stage;
    const answers: string[] = [];
    const ask = (question: string, then?: () => void) =>
      tmpComfInfo
        .get()
        .SetBtnNum(2)
        .SetCbFunc(() => {
          answers.push(question);
          then?.();
        })
        .OpenWnd();
    const tapYes = () => {
      touch.begin(50, 50);
      touch.end(50, 50);
      testHost.advance(100);
    };
    ask('first', () => ask('second'));
    testHost.frame();
    const { Btn_Yes, Btn_No } = WndConfirm.Ins.ui;
    Btn_No.visible = false;
    Btn_Yes.width = Btn_Yes.height = 100;
    testHost.frame();
    tapYes();
    tapYes();
    expect([answers, isOpen()]).toEqual([['first'], true]);
    testHost.advance(200);
    tapYes();
    expect([answers, isOpen()]).toEqual([['first', 'second'], false]);

    testHost.advance(200);
    tapYes();
    testHost.advance(200);
    for (const question of ['one that comes late', 'one in its place']) {
      ask(question);
      testHost.frame();
      tapYes();
      expect(isOpen()).toBe(true);
      testHost.advance(200);
    }
    tapYes();
    expect([answers.at(-1), isOpen()]).toEqual(['one in its place', false]);
  });

  it('closes for a question that is taken back, unless it shows another one by now', () => {
    const [first, second] = [new ConfirmInfo(), new ConfirmInfo()];
    for (const question of [first, second]) question.OpenWnd();
    testHost.frame();
    first.Withdraw();
    expect(isOpen()).toBe(true);
    second.Withdraw();
    expect(isOpen()).toBe(false);
  });

  it('can be declined for the player, but a message waits until he has read it', () => {
    const staysOpen = (buttons: number) => {
      tmpComfInfo.get().SetBtnNum(buttons).OpenWnd();
      testHost.frame();
      return [WndConfirm.Ins.Decline(), isOpen()];
    };
    expect([staysOpen(2), staysOpen(1)]).toEqual([
      [true, false],
      [false, true],
    ]);
  });

  it('stays open when asked to, and takes on the next question', () => {
    tmpComfInfo.get().SetContent('first').SetNoClose(true).OpenWnd();
    testHost.frame();
    tapObject(WndConfirm.Ins.ui.Btn_Yes2);
    tmpComfInfo.get().SetContent('second').OpenWnd();
    expect([isOpen(), WndConfirm.Ins.ui.Content0.text]).toEqual([true, 'second']);
  });

  it('does not ask again what the player has ticked, but only once "yes" was the answer', () => {
    let runs = 0;
    const ask = () => {
      tmpComfInfo
        .get()
        .SetBtnNum(2)
        .SetCheckType(49)
        .SetCbFunc(() => runs++)
        .OpenWnd();
      testHost.frame();
    };
    ask();
    tapObject(WndConfirm.Ins.ui.Btn_No);
    ask();
    expect([isOpen(), runs]).toEqual([true, 0]);
    tapObject(WndConfirm.Ins.ui.Btn_Yes);
    ask();
    expect([isOpen(), runs]).toEqual([false, 2]);
  });

  it('keeps its question while another one is answered without asking', () => {
    const answers: string[] = [];
    const ask = (question: string, checkType = 0) =>
      tmpComfInfo
        .get()
        .SetCheckType(checkType)
        .SetCbFunc(() => answers.push(question))
        .OpenWnd();
    tmpComfInfo.GSetCheckType(49, true);
    ask('first');
    testHost.frame();
    ask('second', 49);
    tapObject(WndConfirm.Ins.ui.Btn_Yes2);
    expect(answers).toEqual(['second', 'first']);
  });

  it('clones descriptions with their callback as it is', () => {
    const owner = {};
    const info = new ConfirmInfo().SetContent('a').SetCbFunc(() => {}, owner);
    const clone = info.Clone();
    info.get();
    expect([clone instanceof ConfirmInfo, clone.Content, clone.CbObj === owner]).toEqual([true, 'a', true]);
  });
});

describe('the game dialog', () => {
  beforeEach(() => {
    enterWindow(11, 'WndConfirm2', baseWindows.WND_CONFIRM.options);
    WND_BASEID.WND_CONFIRM = 11;
    tmpConfirmInfo.GSetConfirmWnd(WndConfirm2.Ins);
  });

  it('counts down until "yes" can be pressed, and tells when it closes', () => {
    const closed: boolean[] = [];
    tmpConfirmInfo
      .get()
      .SetBtnNum(2)
      .SetBtnGrayTime(3000)
      .SetOnHideFunc((ticked) => closed.push(ticked))
      .OpenWnd();
    testHost.frame();
    const { Btn_Yes } = WndConfirm2.Ins.ui;
    const seen = [Btn_Yes.label];
    for (let i = 0; i < 6; i++) {
      testHost.advance(500);
      seen.push(Btn_Yes.label);
    }
    expect(seen).toEqual([3, 2, 2, 1, 1, 0].map((s) => `#310000106(${s})`).concat('#30000228'));
    expect(Btn_Yes.enabled).toBe(true);
    tapObject(Btn_Yes);
    expect(closed).toEqual([false]);
  });

  it('leaves the button and the box as they are when it is drawn again, but not to the next question', () => {
    tmpConfirmInfo.get().SetBtnNum(2).SetBtnGrayTime(3000).SetCheckType(49).OpenWnd();
    testHost.frame();
    const { Btn_Yes, Btn_No, check } = WndConfirm2.Ins.ui;
    const state = () => [Btn_Yes.enabled, Btn_Yes.label, check?.selected];
    if (check) check.selected = false;
    for (let i = 0; i < 3; i++) testHost.advance(500);
    WndConfirm2.Ins.OnUpdateUI();
    expect(state()).toEqual([false, '#310000106(1)', false]);
    tapObject(Btn_No);
    new ConfirmInfo().SetBtnNum(2).SetCheckType(49).OpenWnd();
    testHost.frame();
    expect(state()).toEqual([true, '#500000068', true]);
  });

  it('does not make the player wait where timers never run', () => {
    gRemoteGameCfg.quenta_sh = true;
    tmpConfirmInfo.get().SetBtnNum(2).SetBtnGrayTime(3000).SetBtnYesStr('go').OpenWnd();
    testHost.frame();
    expect([WndConfirm2.Ins.ui.Btn_Yes.enabled, WndConfirm2.Ins.ui.Btn_Yes.label]).toEqual([true, 'go']);
  });

  it('keeps a question whose closing hook asks another', () => {
    const answers: string[] = [];
    tmpConfirmInfo
      .get()
      .SetCbFunc(() => answers.push('first'))
      .SetOnHideFunc(() =>
        tmpConfirmInfo
          .get()
          .SetCbFunc(() => answers.push('second'))
          .OpenWnd(),
      )
      .OpenWnd();
    testHost.frame();
    for (const expected of [['first'], ['first', 'second']]) {
      tapObject(WndConfirm2.Ins.ui.Btn_Yes2);
      testHost.frame();
      expect(answers).toEqual(expected);
    }
  });
});
