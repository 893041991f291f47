import { expect, it } from 'vitest';
import { receive } from '#game/msg/testing/TestLink';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { LocalAct } from '#wire/LocalAct';
import { parseALInfo, parseALTime } from '#wire/MsgLottery';
import { LotteryActFlag } from './LotteryActFlag';

it.each([
  [60, 1, true],
  [60, 0, false],
  [-60, 1, false],
])('a lottery that ends in %i s with %i free draws has a dot: %s', (leftS, LeftFreeNum, hasDot) => {
  const flag = LotteryActFlag.Ins;
  flag.Init();
  receive(parseALTime, [{ lotteryId: 205, end_time: TimeSeviceGet.Ins.NowSec + leftS }]);
  receive(parseALInfo, { lotteryId: 205, LeftFreeNum });
  expect(flag.IsNeedUpdate()).toBe(true);
  flag.DoUpdate();
  expect([flag.GetBaseFlag(LocalAct.lottery205), flag.GetBaseFlag(LocalAct.lottery206)]).toEqual([hasDot, false]);
});
