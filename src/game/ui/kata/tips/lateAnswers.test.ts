import { beforeEach, expect, it } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_kata_card } from '#game/data/tables/s_kata_card';
import { s_kata_card_star } from '#game/data/tables/s_kata_card_star';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { tapObject } from '#platform/input/TouchInput';
import * as wire from '#wire/MsgCommon';
import { E_KATA_PKG_TYPE, KataInfo } from '../cards/KataInfo';
import { WndKataMain } from '../cards/WndKataMain';
import { WndKataPosTask } from '../cards/WndKataPosTask';
import { ZXKataMgr } from '../cards/ZXKataMgr';
import { WndKataCompound } from './WndKataCompound';
import { WndRecGetKata } from './WndRecGetKata';
import { WndTipKata } from './WndTipKata';

const { bag, inpos } = E_KATA_PKG_TYPE;
/** Two kinds of cards, each with two of three stars. */
const [DRAGON, TIGER] = [152, 252];

let link: TestLink;
let dragon: KataInfo;
let tiger: KataInfo;

const inBag = (pos: number) => ZXKataMgr.Ins.GetKataInfo(bag, pos) as KataInfo;

beforeEach(() => {
  link = TestLink.open();
  new TestPlayer();
  const cards = [DRAGON, DRAGON + 1, TIGER, TIGER + 1].map((sk_id) => ({ sk_id }));
  fillTable(s_kata_card.Ins, cards);
  const costs = [
    { sk_qua: 5, sk_star: 3, sk_cost_self: 1, sk_cost_num: 1 },
    { sk_qua: 6, sk_star: 1, sk_cost_self: 0, sk_cost_num: 2 },
  ];
  fillTable(s_kata_card_star.Ins, costs, 'sk_qua', 'sk_star');
  const held = [DRAGON, DRAGON, TIGER, TIGER, 0].map((card, i) => new KataInfo(bag, i + 1, card));
  receive(wire.parseKataPkgInfoList, [...held, new KataInfo(inpos, 1, 0)]);
  [dragon, tiger] = [inBag(1), inBag(3)];
});

function tipOf(record: KataInfo): WndTipKata {
  WndTipKata.Ins.Open(record);
  return openTestWindow(WndTipKata);
}

it.each([
  ['btnStarUp', wire.OnKataStarUpRet],
  ['btnSetPos', wire.OnKataMoveRet],
] as const)('a tip stays open when "%s" of an earlier card is answered', (button, answer) => {
  tapObject(tipOf(dragon).ui[button]);
  WndTipKata.Ins.SimpleClose();
  const tip = tipOf(tiger);
  receive(answer, { ok: 1 });
  expect(tip.mIsShow).toBe(true);
  tapObject(tip.ui[button]);
  receive(answer, { ok: 1 });
  expect([tip.mIsShow, link.taken().length]).toEqual([false, 2]);
});

it('a card that has been returned closes its tip, and no other', () => {
  const tip = tipOf(tiger);
  receive(wire.parseKataPkgInfo, new KataInfo(bag, 1, 0));
  receive(wire.OnKataSellRet, { ok: 1 });
  expect(tip.mIsShow).toBe(true);
  receive(wire.parseKataPkgInfo, new KataInfo(bag, 3, 0));
  receive(wire.OnKataSellRet, { ok: 1 });
  expect(tip.mIsShow).toBe(false);
});

it('the question about a card stays when an earlier card has been returned', () => {
  const ask = (record: KataInfo) => {
    WndRecGetKata.Ins.Open(record);
    return openTestWindow(WndRecGetKata);
  };
  tapObject(ask(dragon).ui.btnYes);
  WndRecGetKata.Ins.SimpleClose();
  const wnd = ask(tiger);
  receive(wire.OnKataSellRet, { ok: 1 });
  expect(wnd.mIsShow).toBe(true);
});

it('a card that is about to be compounded, or to replace another, waits for its own answer', () => {
  WndKataCompound.Ins.Open(tiger);
  const compound = openTestWindow(WndKataCompound);
  receive(wire.OnKataStarUpRet, { ok: 1 });
  compound.AddCost(dragon);
  expect(compound.InCost(dragon)).toBe(true);
  compound.SimpleClose();

  const main = openTestWindow(WndKataMain);
  main.SetCofirm(tiger);
  receive(wire.OnKataMoveRet, { ok: 1 });
  expect(main.ui.g_confirm.visible).toBe(true);
});

it('the tasks of a position stay open when a place of the bag has been bought', () => {
  WndKataPosTask.Ins.Open();
  const wnd = openTestWindow(WndKataPosTask);
  receive(wire.OnKataActivePosRet, { ok: 1 });
  expect(wnd.mIsShow).toBe(true);
});
