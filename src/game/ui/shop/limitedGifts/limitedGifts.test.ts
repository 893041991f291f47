import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { hearing } from '#game/msg/testing/hearing';
import { receive } from '#game/msg/testing/TestLink';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Evt } from '#wire/Evt';
import { ParseUserLimitgiftInfo } from '#wire/MsgCommon';
import { WndCardStarGift } from './WndCardStarGift';
import { USER_LIMIT_GIFT_TYPE, ZxLimitgiftMgr } from './ZxLimitgiftMgr';

const KIND = USER_LIMIT_GIFT_TYPE.card_star;

const offer = (id: number, secondsLeft: number) =>
  receive(ParseUserLimitgiftInfo, { kind: KIND, id, ReceiverGift: 0, EndTime: TimeSeviceGet.Ins.NowSec + secondsLeft });

it('tells of a new offer only when its id is new', () => {
  const told = hearing(Evt.limitedGiftNewOffer);
  for (const id of [1, 1, 2]) offer(id, 60);
  expect(told).toEqual([KIND, KIND]);
});

it('closes the window when somebody else notices first that its offer has run out', () => {
  offer(1, 60);
  const wnd = openTestWindow(WndCardStarGift);
  const later = TimeSeviceGet.Ins.now + 61_000;
  vi.spyOn(TimeSeviceGet.Ins, 'now', 'get').mockReturnValue(later);
  expect([ZxLimitgiftMgr.Ins.GetTimeLeft(KIND), ZxLimitgiftMgr.Ins.GetData(KIND), wnd.curSkin]).toEqual([0, undefined, undefined]);
});
