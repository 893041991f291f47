import { expect, it, vi } from 'vitest';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { enterWindow } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { readSkins } from '#world/content/skins/skins';
import { WndTipPower } from './WndTipPower';

it('counts a gain that follows a loss from nothing', () => {
  vi.spyOn(BattleMgr.Ins, 'IsEnteredGame').mockReturnValue(true);
  startScene();
  enterWindow(WND.WndTipPower, 'WndTipPower');
  useTestSkins(readSkins('hub'));
  const { Ins: popup } = WndTipPower;
  const textAfter = (from: number, to: number) => {
    popup.SetOrgPower(from);
    popup.SetNewPower(to);
    popup.TryOpen();
    testHost.frame();
    return popup.ui.PowerUpVal.text;
  };
  expect([textAfter(1400, 900), textAfter(900, 1000)]).toEqual(['-500', expect.stringMatching(/^\+\d$/)]);
});
