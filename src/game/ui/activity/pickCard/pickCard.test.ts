import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { receive } from '#game/msg/testing/TestLink';
import { UIEffect } from '#game/ui/common/UIEffect';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { parsePickCard } from '#wire/MsgLottery';
import { Lottery } from './payment';
import { WndAct_Runemine } from './tickerPages';

it('shows the prizes of two draws, though the second is answered while the first is being played', () => {
  const rewardWindow = vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockImplementation(() => {});
  let endEffect: (() => void) | undefined;
  vi.spyOn(UIEffect, 'AddEffectFront').mockImplementation((_, { CBFunc }) => void (endEffect = CBFunc));
  openTestWindow(WndAct_Runemine);
  for (const itemType of [101, 102]) receive(parsePickCard, { kind: Lottery.runeMine, show: 1, items: [{ itemType, itemNum: 5 }] });
  endEffect?.();
  expect(rewardWindow.mock.calls.map(([items]) => items.map(({ itemType }) => itemType))).toEqual([[101, 102]]);
});
