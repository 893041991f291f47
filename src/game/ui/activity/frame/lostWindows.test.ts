import '../cyclicPacks/WndAct_CyclicEeveryDayPay';
import { beforeEach, expect, it } from 'vitest';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { enterWindow } from '#core/window/WND_INFO';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_en_activity_config } from '#game/data/tables/s_en_activity_config';
import { s_en_activity_part_entrance_item } from '#game/data/tables/s_en_activity_part_entrance';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { WndActMainNormal } from './hubs/WndActMainNormal';
import { DAILY_PAY_TAB } from './sideTabs/cyclicPages';
import { Wnd_Cyclic_ActMainEnter } from './Wnd_Cyclic_ActMainEnter';
import { WndActBack } from './WndActBack';

const NAMES = ['WndActMainNormal', 'WndActBack', 'WndAct_CyclicEeveryDayPay'] as const;

const shown = () => NAMES.filter((name) => UIMgr.Ins.IsWndVisible(WND[name]));

/** Opens something while a skin cannot be loaded. Later it can. */
function openWithout(skin: string, open: () => void): void {
  useTestSkins({ [skin]: '' });
  open();
  testHost.advance(4000);
  useTestSkins();
  testHost.advance(4000);
}

beforeEach(() => {
  startScene();
  for (const name of NAMES) enterWindow(WND[name], name);
});

it.each([
  ['comes late to a window that only it can close', 'ActBackSkin', ['WndActMainNormal', 'WndActBack']],
  ['does not stay behind for a window that has not come', 'ActMainNormalSkin', []],
])('the back button %s', (_, skin, windows) => {
  openWithout(skin, () => WndActMainNormal.Ins.RelOpen());
  expect(shown()).toEqual(windows);
  WndActBack.Ins.OnBtnActBack();
  expect(shown()).toEqual([]);
});

it('the page of a side tab comes by itself, because the tab is chosen already', () => {
  fillTable(s_en_activity_config.Ins, [{ sk_actID: 1, sk_actwnd: DAILY_PAY_TAB - 1 }], 'sk_actID');
  const info = Object.assign(new s_en_activity_part_entrance_item(), { sk_act_wnd: DAILY_PAY_TAB });
  openWithout('Act_CyclicEeveryDayPaySkin', () => Wnd_Cyclic_ActMainEnter.Ins.choose({ info, flag: false, sel: false }));
  expect(shown()).toEqual(['WndAct_CyclicEeveryDayPay']);
});
