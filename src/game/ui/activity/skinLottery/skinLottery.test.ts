import { expect, it } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { tapObject } from '#platform/input/TouchInput';
import { UserSkinLotteryInfo } from '#wire/MsgCommon';
import { nextStep } from './choiceSteps';
import { WndAct_SkinLottery } from './WndAct_SkinLottery';

it('looks ahead to the round in which more prizes are chosen', () => {
  expect([1, 3, 4, 7, 8, 9].map((round) => nextStep([1, 4, 8], round))).toEqual([4, 4, 8, 8, 0, 0]);
});

it('asks for candidates at a tap on a slot only while that would wipe no board', () => {
  const link = TestLink.open();
  const { ui } = openTestWindow(WndAct_SkinLottery);
  const sentAtTap = (idAwardsArr: number[]) => {
    receive(UserSkinLotteryInfo, { idAwardsArr });
    link.taken();
    tapObject(ui.btnitem[16]);
    return link.taken();
  };
  expect(sentAtTap(Array(16).fill(7))).toEqual([]);
  expect(sentAtTap([])).toEqual([['MsgCommon.UserRandomSkinAwardReq', { paid: 0 }]]);
});
