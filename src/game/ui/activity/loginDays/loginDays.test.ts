import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { tapObject } from '#platform/input/TouchInput';
import { DayOperation } from '#wire/DayOperation';
import * as wire from '#wire/MsgCard2';
import { Wnd_Login_Get, WndAct_EveryLogin, WndAct_SixDays } from './buyBackPages';
import { LoginDays } from './LoginDays';
import { CardKind } from './presents';
import { reSignableDays } from './ReSignPage';
import { Wnd_Login_Presents } from './Wnd_Login_Presents';

const [SIX_DAYS, EVERY_LOGIN, LOGIN_GET, PRESENTS] = [2696, 2642, 2652, 2669];

function announce(ActID: number, loginBits: number): void {
  receive(wire.parseAllActInfoOnEnter, [{ ActID, endTime: 3001010000 }]);
  receive(
    wire.parseAllActInfoActItemOnEnter,
    [1, 2, 3, 4, 5].map((day) => ({ id: ActID * 1000 + day, maxPrg: day, eGetType: 2 })),
  );
  tellLogins(ActID, loginBits);
}

const tellLogins = (actId: number, i64FlagExtra1: number) => receive(wire.parseActInfoUpdate, { lineId: actId * 1000, i64FlagExtra1 });

it('claims a logged day for nothing when the activity comes after its page, and opens no new day while it is shown', () => {
  const link = TestLink.open();
  WndAct_EveryLogin.Ins.mActID = EVERY_LOGIN;
  const { ui } = openTestWindow(WndAct_EveryLogin);
  announce(EVERY_LOGIN, 0b1);
  tellLogins(EVERY_LOGIN, 0b11);
  tapObject(ui.btnBuy[0]);
  expect(link.taken().at(-1)).toMatchObject(['MsgKVRE.CreateOperateAct', { param1: DayOperation.claim, param2: 2642001 }]);
  expect(ui.btnBuy[1].enabled).toBe(false);
});

it('opens the first day without any login on one page, and none on the other', () => {
  announce(SIX_DAYS, 0);
  announce(LOGIN_GET, 0);
  expect([WndAct_SixDays.Ins.CheckFlag(), Wnd_Login_Get.Ins.CheckFlag()]).toEqual([true, false]);
});

it.each([
  [0b1001, 7, 0, [1, 2]],
  [0b0100, 3, 3, [0, 1]],
  [0, 7, 0, []],
  [0, 3, 3, [0, 1, 2]],
])('with the login bits %d and %d days shown, offers the missed ones before the latest', (bits, shown, otherwise, missed) => {
  announce(SIX_DAYS, bits);
  const days = LoginDays.of(SIX_DAYS);
  expect(days && reSignableDays(days, shown, otherwise)).toEqual(missed);
});

it('leads to no week card for a present after the end', () => {
  receive(wire.parseAllActInfoOnEnter, [{ ActID: PRESENTS, endTime: 2001010000 }]);
  receive(wire.parseAllActInfoActItemOnEnter, [{ id: PRESENTS * 1000 + 1, u32Param4: CardKind.silver }]);
  tellLogins(PRESENTS, 0b1);
  vi.spyOn(LoginDays.prototype, 'isTaken').mockReturnValue(true);
  const player = new TestPlayer();
  Wnd_Login_Presents.Ins.mActID = PRESENTS;
  openTestWindow(Wnd_Login_Presents).TouchCtrl('list', 0, 'btnGet1');
  expect(player.tips).toEqual(['#30000073']);
});
