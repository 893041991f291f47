import { expect, it } from 'vitest';
import { Observer } from '#core/host/Observer';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_crystal_lev } from '#game/data/tables/s_crystal_lev';
import { CrystalSlotFlag } from '#game/flag/hero/CrystalSlotFlag';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { hearing } from '#game/msg/testing/hearing';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { DAY_S, HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import * as wire from '#wire/MsgVD';
import { ZxCrystalSlotMgr } from './ZxCrystalSlotMgr';

const crystal = () => ZxCrystalSlotMgr.Ins;

it.each([
  ['a whole day costs no more than 24 hours', DAY_S, 240],
  ['an hour that is just complete costs two', HOUR_S, 20],
  ['the last minute costs one', 60, 10],
])('%s', (_, left, diamonds) => {
  TimeSeviceGet.Ins.SetTimeDifValve(10 * DAY_S);
  receive(wire.parseCrystalSlotInfo, { nSlotPos: 6, nLeaveTimeStamp: TimeSeviceGet.Ins.NowSec - DAY_S + left });
  expect(crystal().GetCrystalSlotInfoByPos(6)?.speedUpCost).toBe(diamonds);
  expect(crystal().GetCrystalSlotInfoByIdCard(0)).toBeUndefined();
});

it.each([
  ['a refusal', () => receive(wire.parseCrystalSlotRet, { result: 0 })],
  ['a lost link', () => Observer.dispatchEvent(Evt.linkLost)],
])('sends one change of a slot at a time, and the next after %s', (_, end) => {
  TestLink.open();
  const changed = hearing(Evt.crystalSlotChanged);
  expect([crystal().OnCrystalSlotReq(7, 6, true), crystal().OnCrystalSlotReq(8, 7, true), crystal().SlotPos]).toEqual([true, false, 6]);
  end();
  expect([crystal().SlotPos, changed, crystal().OnCrystalSlotReq(8, 7, true)]).toEqual([0, [], true]);
});

it('is not activated by the level of its guardians alone', () => {
  fillTable(s_crystal_lev.Ins, [{ sk_id: 100 }], 'sk_id');
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.crystalLevel, 100);
  expect([crystal().CrystalLev, crystal().IsActivate, CrystalSlotFlag.Ins.IsWakeUp()]).toEqual([100, false, true]);
});
