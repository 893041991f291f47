import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { SceneMgr } from '#core/scene/SceneMgr';
import { tmpComfInfo } from '#core/window/ConfirmInfo';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { WndConfirm } from '#core/window/WndConfirm';
import { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCard2';
import * as ping from '#wire/Msgdbthread';
import { NetMgr } from '../net/NetMgr';
import { Message } from './Message';
import { MsgCard2 } from './MsgCard2';
import { ANSWER_LIMIT_MS, ClaimGuard, RequestGuard } from './RequestGuard';
import { receive, TestLink } from './testing/TestLink';

let link: TestLink;
const rankUp = (idCard = 7) => MsgCard2.CreateCardUpRank(idCard);

beforeEach(() => {
  link = TestLink.open();
});

it('lets one request through, and hands the answer to that one before windows hear of it', () => {
  const guard = new RequestGuard(Evt.cardRankUpAnswered);
  const heard: string[] = [];
  Observer.addEventListener(Evt.cardRankUpAnswered, () => heard.push(`window, busy: ${guard.busy}`));
  const sent = [7, 8].map((id) => guard.send(rankUp(id), (ok) => heard.push(`${id}: ${ok}`)));
  expect([sent, link.taken()]).toEqual([[true, false], [['MsgCard2.CreateCardUpRank', { idCard: 7 }]]]);

  receive(wire.OnCardUpRankRet, { value: 0 });
  expect(heard).toEqual(['7: 0', 'window, busy: false']);
});

describe('who goes on tapping one spot', () => {
  const same = () => rankUp();
  const dearer = () => rankUp().dearerEachTime();
  const dearerEachSecondTime = (n: number) => rankUp().costing(Item.diamonds, 10 * Math.ceil(n / 2));
  const next = (n: number) => rankUp(n);

  it.each([
    ['gets the same again at once', new RequestGuard(Evt.cardRankUpAnswered), same, 6],
    ['gets what an answer has just put there only when he can have seen it', new RequestGuard(Evt.cardRankUpAnswered), next, 2],
    ['gets what has become dearer only when he can have read the price', new RequestGuard(Evt.cardRankUpAnswered), dearer, 2],
    ['gets the same again at once until it costs more', new RequestGuard(Evt.cardRankUpAnswered), dearerEachSecondTime, 3],
    ['claims one row after the other', new ClaimGuard(Evt.cardRankUpAnswered), next, 6],
  ])('%s', (_, guard, request, taken) => {
    const stage = new Stage();
    SceneMgr.Ins.Init(stage);
    let n = 0;
    stage.addEventListener(TouchEvents.TAP, () => guard.send(request(++n)));
    for (let taps = 0; taps < 6; taps++) {
      stage.touch.begin(50, 50);
      stage.touch.end(50, 50);
      receive(wire.OnCardUpRankRet, { value: 0 });
      testHost.advance(150);
    }
    expect(link.taken().length).toBe(taken);
  });
});

it('keeps a question open as long as it would hold back what the player agrees to', () => {
  const { touch } = startScene();
  useTestSkins();
  const tap = () => {
    touch.begin(50, 50);
    touch.end(50, 50);
    return link.taken().length;
  };
  tap();
  new ClaimGuard(Evt.cardRankUpAnswered).send(rankUp());
  tmpComfInfo
    .get()
    .SetBtnNum(2)
    .SetCbFunc(() => void new RequestGuard(Evt.cardRankUpAnswered).send(rankUp(8)))
    .OpenWnd();
  testHost.frame();
  const { Btn_Yes, Btn_No } = WndConfirm.Ins.ui;
  Btn_No.visible = false;
  Btn_Yes.width = Btn_Yes.height = 100;
  testHost.advance(300);
  receive(wire.OnCardUpRankRet, { value: 0 });
  link.taken();
  const sent = [200, 300].map((pause) => {
    testHost.advance(pause);
    return tap();
  });
  expect(sent).toEqual([0, 1]);
});

it.each<[string, () => void]>([
  ['a message that it names', () => receive(wire.OnCardUpRankRet, { value: 0 })],
  ['a relogin', () => Observer.dispatchEvent(Evt.relogin)],
  [
    'the time limit, if the link has worked meanwhile',
    () => {
      receive(ping.RecPing, { seq: 1 });
      testHost.advance(ANSWER_LIMIT_MS + 100);
    },
  ],
])('is freed by %s, which is no success', (_, happen) => {
  const guard = new RequestGuard(Evt.mailRead, wire.OnCardUpRankRet);
  const [onAnswer, onFree] = [vi.fn(), vi.fn()];
  guard.onFree = onFree;
  guard.send(rankUp(), onAnswer);
  happen();
  expect([guard.busy, onFree.mock.calls.length]).toEqual([false, 1]);
  Observer.dispatchEvent(Evt.mailRead);
  expect(onAnswer).not.toHaveBeenCalled();
});

describe('when an answer may have been lost with the link', () => {
  const [onAnswer, onFree] = [vi.fn(), vi.fn()];
  let guard: RequestGuard<typeof Evt.cardRankUpAnswered>;

  beforeEach(() => {
    for (const mock of [onAnswer, onFree]) mock.mockClear();
    guard = new RequestGuard(Evt.cardRankUpAnswered);
    guard.onFree = onFree;
    guard.send(rankUp(), onAnswer);
  });

  const losses: [string, () => void][] = [
    ['a lost link', () => Observer.dispatchEvent(Evt.linkLost)],
    ['the time limit', () => testHost.advance(ANSWER_LIMIT_MS + 100)],
  ];

  it.each(losses)('%s lets the next request through, and the answer is still heard', (_, lose) => {
    lose();
    // What a window has noted for the answer is still needed.
    expect([guard.busy, onFree.mock.calls.length]).toEqual([false, 0]);
    receive(wire.OnCardUpRankRet, { value: 3 });
    receive(wire.OnCardUpRankRet, { value: 4 });
    expect([onAnswer.mock.calls, onFree.mock.calls.length]).toEqual([[[3]], 1]);
  });

  it.each<[string, () => void]>([
    ['the server returns a ping', () => receive(ping.RecPing, { seq: 1 })],
    ['any guard sends its next request', () => void new RequestGuard(Evt.cardRankUpAnswered).send(rankUp(8))],
  ])('it is no longer expected when %s', (_, happen) => {
    for (const [, lose] of losses) lose();
    happen();
    receive(wire.OnCardUpRankRet, { value: 3 });
    expect([onAnswer.mock.calls, onFree.mock.calls.length]).toEqual([[], 1]);
  });
});

it('goes on waiting when the server returns the ping of an earlier request', () => {
  const onAnswer = vi.fn();
  Message.cbMsgSendSuc = () => RequestGuard.OnPing(4);
  new RequestGuard(Evt.cardRankUpAnswered).send(rankUp(), onAnswer);
  receive(ping.RecPing, { seq: 3 });
  testHost.advance(ANSWER_LIMIT_MS + 100);
  receive(wire.OnCardUpRankRet, { value: 3 });
  expect(onAnswer).toHaveBeenCalledWith(3);
});

it('does not wait for a request that the link has refused', () => {
  const guard = new RequestGuard(Evt.cardRankUpAnswered);
  NetMgr.Disconnect(true);
  expect([guard.send(rankUp()), guard.busy]).toEqual([false, false]);
});

it('does not take an answer for that of the request which it has set off', () => {
  const guard = new RequestGuard(Evt.cardRankUpAnswered, wire.OnCardUpRankRet);
  guard.send(rankUp(), () => guard.send(rankUp()));
  receive(wire.OnCardUpRankRet, { value: 1 });
  expect([link.taken().length, guard.busy]).toEqual([2, true]);
});

it('waits on after an event that brings other data than its answer', () => {
  const guard = new RequestGuard([Evt.userRecordArrived, 7]);
  guard.send(rankUp());
  const busyAfter = [8, 7].map((record) => {
    Observer.dispatchEvent(Evt.userRecordArrived, record);
    return guard.busy;
  });
  expect(busyAfter).toEqual([true, false]);
});
