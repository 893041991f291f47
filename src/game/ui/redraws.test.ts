import { expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { testHost } from '#platform/host/testing/TestHost';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { OnEquipSetRet } from '#wire/Msgh5new';
import { parseItemAdd, parseItemUpdate } from '#wire/MsgRoleAttr';
import { WndActMainNormal } from './activity/frame/hubs/WndActMainNormal';
import { WndVanityPreview } from './pve/voidTower/WndVanityPreview';
import { RegAllWnd } from './RegAllWnd';
import { redrawAfterDeals, redrawAfterLateAnswers, redrawAfterLostLink, redrawAtNewDay } from './redraws';
import { WndMail } from './social/mail/WndMail';

it('a window that is open at midnight is drawn again when the new counts have arrived', () => {
  redrawAtNewDay();
  const redraw = vi.spyOn(openTestWindow(WndMail), 'OnUpdateUI');
  Observer.dispatchEvent(Evt.newDay);
  testHost.advance(500);
  const early = redraw.mock.calls.length;
  testHost.advance(1000);
  expect([early, redraw.mock.calls.length]).toEqual([0, 1]);
});

it('a window asks and is drawn again after a lost link', () => {
  redrawAfterLostLink();
  const window = openTestWindow(WndMail);
  const calls = [vi.spyOn(window, 'AskServer'), vi.spyOn(window, 'OnUpdateUI')];
  Observer.dispatchEvent(Evt.missedMessagesArrived);
  testHost.advance(100);
  expect(calls.map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

it('a window that was opened again before the answer is drawn again after it', () => {
  redrawAfterLateAnswers();
  const link = TestLink.open();
  const redraw = vi.spyOn(openTestWindow(WndMail), 'OnUpdateUI');
  const answer = () => {
    redraw.mockClear();
    link.send(OnEquipSetRet, { ok: 1 });
    testHost.advance(100);
    return redraw.mock.calls.length;
  };
  const guard = new RequestGuard(Evt.equipAnswered);
  guard.send(Msgh5new.CreateEquipSet(7, [1]));
  const inTime = answer();
  guard.send(Msgh5new.CreateEquipSet(7, [1]));
  WndMail.Ins.SimpleClose();
  openTestWindow(WndMail);
  expect([inTime, answer(), answer()]).toEqual([0, 1, 0]);
});

it('a window shows what the player has gained or spent in front of it as soon as he returns to it', () => {
  RegAllWnd();
  redrawAfterDeals();
  const { ui } = openTestWindow(WndVanityPreview);
  const redraw = vi.spyOn(WndVanityPreview.Ins, 'OnUpdateUI');
  const visit = (deal = () => {}) => {
    openTestWindow(WndMail);
    deal();
    const during = ui.num.text;
    WndMail.Ins.SimpleClose();
    testHost.advance(100);
    return [during, ui.num.text];
  };
  const gain = () => receive(parseItemAdd, { ID: 1, TypeID: Item.voidCoins, amount: 7 });
  const spend = () => receive(parseItemUpdate, { ID: 1, TypeID: Item.voidCoins, attrType: 1, newValue: 2 });
  expect([visit(gain), visit(spend), visit()]).toEqual([
    ['0', '7'],
    ['7', '2'],
    ['2', '2'],
  ]);
  expect(redraw).toHaveBeenCalledTimes(2);

  // A battle behind the window has brought a new level, and a payment that was made elsewhere arrives.
  for (const [event, data] of [[Evt.teamLevelChanged, { pre: 4, cur: 5 }], [Evt.vipLevelChanged]] as const) {
    Observer.dispatchEvent(event, data);
    testHost.advance(100);
  }
  expect(redraw).toHaveBeenCalledTimes(4);
});

it('tabs of activities keep their places when the player has bought something on a page and turns to another one', () => {
  RegAllWnd();
  redrawAfterDeals();
  const redraw = vi.spyOn(openTestWindow(WndActMainNormal), 'OnUpdateUI');
  openTestWindow(WndMail);
  receive(parseItemAdd, { ID: 1, TypeID: Item.voidCoins, amount: 7 });
  WndMail.Ins.SimpleClose();
  testHost.advance(100);
  expect(redraw).not.toHaveBeenCalled();
});
