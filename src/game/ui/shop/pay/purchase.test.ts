import { beforeEach, expect, it } from 'vitest';
import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { NetMgr } from '#game/net/NetMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { Long } from '#wire/Long';
import { OnQueryOrderRet } from '#wire/MsgRMBThread';
import { RechargeMgr } from '../recharge/RechargeMgr';
import { WndAddrmb } from '../recharge/WndAddrmb';
import { DoAddRmb } from './DoAddRmb';
import { PayLockMgr } from './PayLockMgr';

let link: TestLink;
let player: TestPlayer;
const ordered = () => link.taken().map(([, request]) => (request as { packageId: number }).packageId);

beforeEach(() => {
  fillTable(
    s_rmbpackage_lev.Ins,
    [1, 2, 5].map((sk_lev_id) => ({ sk_lev_id, sk_sdk: 0, sk_rmb: 600, sk_emoney: 60 })),
    'sk_lev_id',
    'sk_sdk',
  );
  link = TestLink.open();
  player = new TestPlayer();
});

it('locks each package for ten seconds, or until the channel or a relogin frees it', () => {
  expect([1, 1, 2, 99].map(DoAddRmb)).toEqual([true, false, true, false]);
  expect(ordered()).toEqual([1, 2]);
  expect([PayLockMgr.Ins.UnLock(2), PayLockMgr.Ins.UnLock(2), DoAddRmb(2)]).toEqual([true, false, true]);
  PayLockMgr.Ins.ReloginClearData();
  expect([1, 2].map((id) => PayLockMgr.Ins.AddLock(id))).toEqual([true, true]);
  testHost.advance(9600);
  expect(PayLockMgr.Ins.AddLock(1)).toBe(false);
  testHost.advance(400);
  expect(PayLockMgr.Ins.AddLock(1)).toBe(true);
});

it.each([
  ['the remote switch', () => Object.assign(gRemoteGameCfg, { endClosePay: true })],
  ['the address', () => Object.assign(page.$_GET, { endClosePay: '1' })],
  ['the host', () => Object.assign(gGameCfg, { alertClosePay: true })],
])('orders and locks nothing when %s has switched paying off', (_who, switchOff) => {
  switchOff();
  expect([DoAddRmb(1), ordered(), PayLockMgr.Ins.UnLock(1)]).toEqual([false, [], false]);
});

it('refuses a second question within two seconds', () => {
  WndAddrmb.Ins.OnAddrmb(1);
  WndAddrmb.Ins.OnAddrmb(2);
  expect([player.tips, ordered()]).toEqual([['#21002274'], []]);
});

const hearOrder = (order: number) =>
  receive(OnQueryOrderRet, { order: Long.fromNumber(order), packageId: 1, count: 1, amount: 600, orderText: String(order) });

it('checks only the later of two orders, five seconds after the first', () => {
  for (const order of [7, 8]) {
    hearOrder(order);
    testHost.advance(2000);
  }
  expect(link.taken()).toEqual([]);
  testHost.advance(1100);
  expect(link.taken()).toMatchObject([['MsgRMBThread.CreateCheckOrder', { order: Long.fromNumber(8) }]]);
});

it('checks an order when the link is there again', () => {
  hearOrder(7);
  NetMgr.Disconnect();
  testHost.advance(5100);
  link = TestLink.open();
  testHost.advance(10_000);
  expect(link.taken()).toMatchObject([['MsgRMBThread.CreateCheckOrder', { order: Long.fromNumber(7) }]]);
});

it('promises the multiple of the four-fold recharge only for its own packages', () => {
  ActInfoMgr.Ins.QueryActInfo = (id) => Object.assign(new ActInfo(id), { endTime: 4212310000 });
  expect([1, 5].map((id) => RechargeMgr.Ins.CheckActFourRate(id))).toEqual([true, false]);
});
