import { afterEach, describe, expect, test, vi } from 'vitest';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Attr } from '#wire/Attr';
import { hex } from '#wire/testing/hex';
import { NetMgr } from '../net/NetMgr';
import { Message } from './Message';
import { MsgCard2 } from './MsgCard2';
import { MsgCountSend } from './MsgCountSend';
import { Msgdbthread } from './Msgdbthread';
import { MsgLogin } from './MsgLogin';
import { MsgReconnect } from './MsgReconnect';
import { MsgRMBThread } from './MsgRMBThread';
import { MsgShop2 } from './MsgShop2';
import { MsgT7VQ2 } from './MsgT7VQ2';
import { MsgTalk, TalkAttribute } from './MsgTalk';
import { requestIn, TestLink } from './testing/TestLink';

const sent = (message: Message) => requestIn(message.out.buffer);

afterEach(() => void vi.restoreAllMocks());

test.each<[string, Message, string]>([
  [
    'a purchase: the choice stands before the serial number',
    MsgShop2.CreateBuyItemReq(68, 680001, 1, 5),
    '01 44 41 60 0A 00 01 00 00 00 00 05 00 x 7',
  ],
  ['a free refresh: the shop has four bytes', MsgShop2.CreateRefreshShopReq(68, 3), '13 44 00 00 00 03'],
  ['a paid refresh, which is the usual one', MsgShop2.CreateRefreshShopReq(1), '13 01 00 00 00 02'],
  ['an arena result: positions count from 0', MsgCard2.CreatePKResult(9, 7, 1, true, 30), 'CE 07 00 x 7 00 x 4 01 1E 00 00 00 09 00 00 00'],
])('writes %s', (_, message, bytes) => {
  expect(message.out.buffer.subarray(4)).toEqual(hex(bytes));
  expect(message.Action).toBe(hex(bytes)[0]);
});

test('each request on a link has the next number, and one that was not sent takes none', () => {
  const link = TestLink.open();
  MsgCountSend.Reset();
  const numberOf = (frame: Uint8Array | string) => new DataView((frame as Uint8Array).slice().buffer).getUint16(2, true);
  expect(MsgCard2.CreateOnlineSign().send()).toBe(true);
  link.socket.connected = false;
  expect(MsgCard2.CreateOnlineSign().send()).toBe(false);
  link.socket.connected = true;
  MsgCard2.CreateOnlineSign().send();
  expect(link.socket.sent.map(numberOf)).toEqual([0, 1]);
});

test('the one who pings hears of each request but those that are part of the link', () => {
  TestLink.open();
  const told = vi.fn();
  Message.cbMsgSendSuc = told;
  const request = MsgCard2.CreateLuckyCat();
  request.send();
  Msgdbthread.CreatePing(1).send(false);
  expect(told.mock.calls).toEqual([[request]]);
  // A request that the link refuses is the sign that the link is lost.
  NetMgr.Disconnect(true);
  request.send();
  expect(told).toHaveBeenCalledTimes(2);
});

test('a long token goes out whole', () => {
  const token = 'é'.repeat(1500);
  expect(sent(MsgLogin.create(5, token))).toMatchObject(['MsgLogin.create', { uid: 5, token }]);
});

test('nobody reconnects to another session than the last one', () => {
  MsgReconnect.idAccount = 5;
  MsgReconnect.strSession = 'S1';
  expect(sent(MsgReconnect.CreateReconnectReq())).toEqual([
    'MsgReconnect.CreateReconnectReq',
    { idAccount: 5, version: 106, session: 'S1' },
  ]);
});

describe('app store orders', () => {
  test.each<[string, string, number, string, number, boolean]>([
    ['short texts', 'ab', 2, 'c', 1, true],
    ['the longest text', 'a', 31, 'b', 1, true],
    ['a text that is too long', 'a', 32, 'b', 1, false],
    ['no text', 'a', 1, '', 1, false],
    ['no length', 'a', 1, 'b', 0, false],
  ])('%s', (_, text1, length1, text2, length2, ok) => {
    const message = MsgRMBThread.CreateCheckOrderAppNew(text1, length1, text2, length2);
    expect(!!message).toBe(ok);
    if (message) expect(message.out.size).toBe(5 + length1 + length2 + 8);
  });
});

test('details of a robot are asked for as such', () => {
  vi.spyOn(MainCommon, 'IsUserID').mockImplementation((id) => id > 100);
  expect(sent(MsgT7VQ2.CreateUserDetailInfoReq(7, 1, 0))).toMatchObject([expect.anything(), { id: 7, formType: 1, queryType: 3 }]);
  expect(sent(MsgT7VQ2.CreateUserDetailInfoReq(700, 1, 0))).toMatchObject([expect.anything(), { queryType: 0 }]);
  expect(sent(MsgT7VQ2.CreateUserDetailInfoReq(7, 1, 2))).toMatchObject([expect.anything(), { queryType: 2 }]);
});

describe('a line of talk', () => {
  test('carries who wrote it', () => {
    ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.teamLevel, 33);
    expect(sent(MsgTalk.createBarrage('0123456789', TalkAttribute.barrage))).toMatchObject([
      'MsgTalk.createBarrage',
      { unTxtAttribute: 2008, u8SenderLev: 33, szSender: 'sender', szReceiver: 'rec', szTalk: '0123456789' },
    ]);
  });

  test('is cut between two letters, or the server would misread it', () => {
    expect(sent(MsgTalk.createTestTalk(`a${'中'.repeat(100)}`))).toMatchObject([expect.anything(), { szTalk: `a${'中'.repeat(84)}` }]);
  });
});
