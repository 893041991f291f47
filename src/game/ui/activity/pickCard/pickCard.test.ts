import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_lottery } from '#game/data/tables/s_lottery';
import { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { UIEffect } from '#game/ui/common/UIEffect';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { tapObject } from '#platform/input/TouchInput';
import { parsePickCard } from '#wire/MsgLottery';
import { Lottery } from './payment';
import { WndAct_Runemine, WndAct_TalentBox } from './tickerPages';

it('shows the prizes of two draws, though the second is answered while the first is being played', () => {
  const rewardWindow = vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockImplementation(() => {});
  let endEffect: (() => void) | undefined;
  vi.spyOn(UIEffect, 'AddEffectFront').mockImplementation((_, { CBFunc }) => void (endEffect = CBFunc));
  openTestWindow(WndAct_Runemine);
  for (const itemType of [101, 102]) receive(parsePickCard, { kind: Lottery.runeMine, show: 1, items: [{ itemType, itemNum: 5 }] });
  endEffect?.();
  expect(rewardWindow.mock.calls.map(([items]) => items.map(({ itemType }) => itemType))).toEqual([[101, 102]]);
});

it('one lottery is drawn at a time, and its prizes are shown once, though its page has given way to another', () => {
  const rewardWindow = vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockImplementation(() => {});
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(1000);
  vi.spyOn(ActInfoMgr.Ins, 'QueryActInfo').mockReturnValue(Object.assign(new ActInfo(0), { endTime: 9912312359 }));
  const lotteries = [Lottery.runeMine, Lottery.talentBox];
  fillTable(
    s_lottery.Ins,
    lotteries.map((sk_id) => ({ sk_id, sk_cost_itemtype: 12, sk_cost_itemnum: 1 })),
    'sk_id',
  );
  const link = TestLink.open();
  const mine = openTestWindow(WndAct_Runemine);
  tapObject(mine.ui.btnLottery1);
  mine.SimpleClose();
  const box = openTestWindow(WndAct_TalentBox);
  tapObject(box.ui.btnLottery1);
  receive(parsePickCard, { kind: Lottery.runeMine, show: 1, items: [{ itemType: 101, itemNum: 5 }] });
  tapObject(box.ui.btnLottery1);
  const drawn = link.taken().flatMap(([name, request]) => (name === 'MsgLottery.CreatePickCard' ? [request] : []));
  expect(drawn).toMatchObject(lotteries.map((kind) => ({ kind })));
  expect(rewardWindow).toHaveBeenCalledOnce();
});
