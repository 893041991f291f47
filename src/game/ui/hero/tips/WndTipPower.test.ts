import { beforeEach, expect, it, vi } from 'vitest';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { enterWindow } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { receive } from '#game/msg/testing/TestLink';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { OnBattlePowerChg } from '#wire/MsgCard2';
import { readSkins } from '#world/content/skins/skins';
import { WndTipPower } from './WndTipPower';

const text = () => WndTipPower.Ins.ui.PowerUpVal.text;

beforeEach(() => {
  vi.spyOn(BattleMgr.Ins, 'IsEnteredGame').mockReturnValue(true);
  startScene();
  enterWindow(WND.WndTipPower, 'WndTipPower');
  useTestSkins(readSkins('hub'));
});

it('counts a gain that follows a loss from nothing', () => {
  const { Ins: popup } = WndTipPower;
  const textAfter = (from: number, to: number) => {
    popup.SetOrgPower(from);
    popup.SetNewPower(to);
    popup.TryOpen();
    testHost.frame();
    return text();
  };
  expect([textAfter(1400, 900), textAfter(900, 1000)]).toEqual(['-500', expect.stringMatching(/^\+\d$/)]);
});

it('shows the difference when one thing takes the place of another, also to somebody who replaces several in a row', () => {
  let power = 2000;
  const replace = (loss: number, gain: number) => {
    for (const change of [-loss, gain]) {
      power += change;
      receive(OnBattlePowerChg, { kind: 0, newPower: power, change });
    }
    testHost.advance(300);
    return text();
  };
  expect(replace(460, 187)).toBe('-273');
  replace(187, 460);
  replace(100, 150);
  replace(50, 50);
  testHost.advance(1000);
  expect(text()).toBe('+323');
});
