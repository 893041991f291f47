/*
 * Gives a free draw and a month card the same server stamp and checks that both fall due together,
 * however far shown times are shifted.
 */
import { expect, it, vi } from 'vitest';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { HOUR_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { PlayerInfo } from './PlayerInfo';
import { ZXComAttrMgr } from './ZXComAttrMgr';
import { ZXLotteryMgr } from './ZXLotteryMgr';

const TIMED_DRAW = 2;

it.each([-5, 11])("a stamp of the server falls due at the same instant on a device that is %i hours behind the server's zone", (hours) => {
  // Only the shown time moves, so code that compared a stamp with it would be off by these hours.
  vi.spyOn(TimeSeviceGet.Ins, 'NowRel2Show').mockImplementation((time) => time + hours * HOUR_MS);
  const isDue = (inSeconds: number) => {
    const stamp = TimeSeviceGet.Ins.NowSec + inSeconds;
    ZXComAttrMgr.Ins.Update(Attr.nextFreeDraw2, stamp, 1);
    const player = Object.assign(new PlayerInfo(), { month_card_expire_time: stamp });
    return { freeDraw: ZXLotteryMgr.Ins.GetFreeNum(TIMED_DRAW) === 1, cardOver: !player.is_month_card };
  };
  expect(isDue(1)).toEqual({ freeDraw: false, cardOver: false });
  // The instant of the stamp itself already counts as due.
  expect(isDue(0)).toEqual({ freeDraw: true, cardOver: true });
});
