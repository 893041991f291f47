import { beforeEach, expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { receive } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { tapObject } from '#platform/input/TouchInput';
import { FormType } from '#wire/FormType';
import { parseCardInfoList } from '#wire/MsgCard2';
import { parseFormInfo } from '#wire/Msgh5new';
import { WndHeroMain } from '../main/WndHeroMain';
import { ChoiceMode } from './ChoiceMode';
import { WndChoiceCard } from './WndChoiceCard';

const ADA = 101001;
const TWO_OF_HER = { type: ADA, num: 2, star: 5 };

/** Six copies: the higher the id, the stronger. The third one stands in the main formation. */
beforeEach(() => {
  receive(
    parseCardInfoList,
    [1, 2, 3, 4, 5, 6].map((idCard) => ({ idCard, idCardType: ADA, u32Star: 5, nBattlePower: idCard })),
  );
  receive(parseFormInfo, { eForm: FormType.main, posObj: [3] });
});

it.each([
  ['the weakest spare heroes, but never the hero himself or those of another slot', { 2: [2] }, [4, 5], undefined],
  ['one who fights only if the player agrees', { 2: [2, 4, 5] }, [6], '#21999970'],
])('fills a slot of the clergy with %s', (_what, selections, filled, asked) => {
  const player = new TestPlayer();
  WndHeroMain.Ins.mCard.SetCInfo(ZxCardMgr.Ins.GetCInfo(1));
  const chosen = vi.spyOn(WndHeroMain.Ins, 'SetClergySel');
  WndChoiceCard.Ins.Open(TWO_OF_HER, selections, 1, ChoiceMode.clergy);
  tapObject(openTestWindow(WndChoiceCard).ui.btnConfirm);
  expect([chosen.mock.calls, player.asked]).toEqual([[[1, filled]], asked]);
});

it('begins with the earlier choice for a totem, and takes no more than the cost', () => {
  const player = new TestPlayer();
  WndChoiceCard.Ins.Open(TWO_OF_HER, { 1: [5] }, 1, ChoiceMode.totem);
  const wnd = openTestWindow(WndChoiceCard);
  expect(wnd.ui.ratio.text).toBe('1/2');
  for (const card of ZxCardMgr.Ins.QueryType(ADA).slice(0, 2)) wnd.OnSel(card);
  expect([wnd.ui.ratio.text, player.tips]).toEqual(['2/2', ['#320000505']]);
});

it('lets the hero who is being raised stay in his formations', () => {
  const player = new TestPlayer();
  WndChoiceCard.Ins.Open({ ...TWO_OF_HER, num: 1 }, {}, 0, ChoiceMode.starUp);
  const wnd = openTestWindow(WndChoiceCard);
  const [, , fighter] = ZxCardMgr.Ins.QueryType(ADA);
  wnd.OnSel(fighter);
  expect([wnd.ui.ratio.text, player.asked]).toEqual(['1/1', undefined]);
});
