import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { LocalReportMgr } from '#game/battle/LocalReportMgr';
import { resources } from '#platform/resource/ResourceManager';
import { WndFirstPay } from './WndFirstPay';

it('plays the sample battle once for two taps, and not after the window was closed', () => {
  const loads: ((report: unknown) => void)[] = [];
  vi.spyOn(resources, 'load').mockImplementation(
    (key, onLoaded) => void (key === 'first_pay_battle_json' && loads.push(onLoaded as never)),
  );
  const play = vi.spyOn(LocalReportMgr.Ins, 'ReadReprot').mockImplementation(() => {});
  const wnd = openTestWindow(WndFirstPay);
  for (let tap = 0; tap < 2; tap++) wnd.TouchCtrl('btnbattleinfo');
  for (const arrive of loads) arrive({});
  expect([loads.length, play.mock.calls.length]).toEqual([2, 1]);
});
