import { expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { OnUSEITEMRet } from '#wire/MsgCard2';
import * as wire from '#wire/MsgT7VQ2';
import { HBdropMgr } from './HBdropMgr';
import { openEnvelope } from './openEnvelope';
import { luckiestOf, type RedPackageGet, type RedPackageInfo } from './RedPackageInfo';

const envelope = { idRedPackage: 7, hbNum: 5, getNum: 3 } as RedPackageInfo;

it.each([
  ['a refusal', () => receive(OnUSEITEMRet, { itemType: Item.envelopeKey, suc: 0 })],
  ['a lost link', () => Observer.dispatchEvent(Evt.linkLost)],
  ['a relogin', () => Observer.dispatchEvent(Evt.relogin)],
])('uses one key at a time, and can use another after %s', (_, interrupt) => {
  const link = TestLink.open();
  vi.spyOn(s_vip2.Ins, 'QueryVipNum').mockReturnValue(1);
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(1);
  openEnvelope(envelope);
  openEnvelope(envelope);
  interrupt();
  openEnvelope(envelope);
  receive(OnUSEITEMRet, { itemType: Item.envelopeKey, suc: 1 });
  const use = 'MsgCard2.CreateUSEITEM_REQ';
  expect(link.taken().map(([name]) => name)).toEqual([use, use, 'MsgT7VQ2.CreateRedPackageReq']);
});

it('opens the envelope for which a key was used, also if the answer comes after a reconnection', () => {
  const link = TestLink.open();
  vi.spyOn(s_vip2.Ins, 'QueryVipNum').mockReturnValue(1);
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(1);
  openEnvelope(envelope);
  Observer.dispatchEvent(Evt.linkLost);
  link.taken();
  receive(OnUSEITEMRet, { itemType: Item.envelopeKey, suc: 1 });
  expect(link.taken()).toEqual([['MsgT7VQ2.CreateRedPackageReq', { idRedPackage: 7 }]]);
});

it('counts an envelope as taken as soon as it is open', () => {
  TestLink.open();
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.redEnvelopeOpensLeft, 2);
  HBdropMgr.Ins.AddRedPackageListData(envelope);
  for (const ok of [0, 1]) {
    openEnvelope(envelope);
    receive(wire.OnRedPackageRet, { ok });
    expect(HBdropMgr.Ins.GetRedPackageCanGet()).toHaveLength(1 - ok);
  }
});

it('applies counts that came while an envelope was falling, but never lowers what is taken', () => {
  receive(wire.parseRedPackageListData, []);
  receive(wire.parseUpdateRedPackageData, { idRedPackage: 7, hbNum: 6, getNum: 2 });
  HBdropMgr.Ins.AddRedPackageListData(envelope);
  expect(HBdropMgr.Ins.GetRedPackageByID(7)).toMatchObject({ hbNum: 6, getNum: 3 });
});

it('has a red dot for an envelope until others have emptied it', () => {
  const store = HBdropMgr.Ins;
  const reasons = () => [store.GetRedPackageCanGet().length > 0, store.GetPlayParam(), store.CheckHB()];
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.redEnvelopeOpensLeft, 1);
  store.AddRedPackageListData(envelope);
  expect(reasons()).toEqual([true, true, true]);
  receive(wire.parseUpdateRedPackageData, { idRedPackage: 7, hbNum: 5, getNum: 5 });
  expect(reasons()).toEqual([false, false, false]);
});

it('calls the first of two equal takers the luckiest', () => {
  const takers = [3, 9, 9].map((itemNum, idUser) => ({ idUser, itemNum }) as RedPackageGet);
  expect(luckiestOf(takers)?.idUser).toBe(1);
});
