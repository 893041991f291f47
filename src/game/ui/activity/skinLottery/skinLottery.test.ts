import { expect, it, vi } from 'vitest';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card_skin } from '#game/data/tables/s_card_skin';
import { s_skin_lottery_award } from '#game/data/tables/s_skin_lottery_award';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { tapObject } from '#platform/input/TouchInput';
import { Item } from '#wire/Item';
import { UserSkinLotteryInfo } from '#wire/MsgCommon';
import { parseUserCardSkinInfo } from '#wire/MsgT7VQ2';
import { nextStep } from './choiceSteps';
import { WndAct_SkinLottery } from './WndAct_SkinLottery';
import { WndAct_SkinLotteryChoice } from './WndAct_SkinLotteryChoice';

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

  // The player goes on before the board that he has chosen is there.
  vi.spyOn(ZX_GLOBAL, 'GetSkinChoiceNum').mockReturnValue(0);
  const { btnConfirm } = openTestWindow(WndAct_SkinLotteryChoice).ui;
  const sentAtChoice = () => {
    tapObject(btnConfirm);
    tmpConfirmInfo.DoCBFunc();
    return link.taken();
  };
  // The answer with the candidates would look like the one to the choice.
  expect(sentAtChoice()).toEqual([]);
  receive(UserSkinLotteryInfo, { idAwardsArr: [] });
  expect(sentAtChoice()).toMatchObject([['MsgCommon.UserChoiceSkinLotteryAwardReq', {}]]);
  const page = openTestWindow(WndAct_SkinLottery).ui;
  for (const button of [page.btnitem[16], page.btnLotteryfree]) tapObject(button);
  expect(link.taken()).toEqual([]);
});

it('does not let the player choose a skin that he owns', () => {
  const player = new TestPlayer();
  fillTable(s_card_skin.Ins, [{ sk_id: Item.moonlitFox }]);
  receive(parseUserCardSkinInfo, { skinId: Item.moonlitFox });
  fillTable(s_skin_lottery_award.Ins, [
    { sk_id: 1, sk_item_type: Item.moonlitFox },
    { sk_id: 2, sk_item_type: Item.skinVoucher },
  ]);
  receive(UserSkinLotteryInfo, { idChoiceAwards: [1, 2] });
  const wnd = openTestWindow(WndAct_SkinLotteryChoice);
  for (const row of [0, 1]) wnd.TouchCtrl('DataList', row, 'gTbl');
  expect([[1, 2].map((id) => wnd.IsSel(id)), player.tips]).toEqual([[false, true], ['#420000574']]);
});
