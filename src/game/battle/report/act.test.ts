/*
 * Checks that effects which belong to a whole cast happen once, even when the cast is shown as two
 * hits. Each test fills an `FTRoleTarget` by hand, then calls `ActPostAttr` twice with rate 50.
 * What the target and the role remember from the first call decides what the second one does.
 */
import { expect, it, vi } from 'vitest';
import { CacheMgr } from '#core/base/CacheMgr';
import { MapPowerBallMgr } from '#game/map/MapPowerBallMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { BuffParam } from '../buff/BuffParam';
import { duel } from '../buff/testing/duel';
import { RoleAttr } from '../role/RoleAttr';
import { AtkResult } from './attacks';
import { tmpActParam } from './FTRoleDataActParam';
import { FTRoleTarget } from './FTRoleTarget';
import { ReportEvt } from './ReportEvt';
import { BuffResult } from './records';

const SKILL = 1006001;
const REBIRTH = 100024001;

it('a role that comes back between two hits of a skill is not struck down again, and does not come back twice', async () => {
  const { mage } = await duel();
  const target = CacheMgr.Ins.New(FTRoleTarget);
  target.SetTo(mage.Camp, mage.CampPos);
  target.OnActiveFlag(AtkResult.hit);
  // One cast takes 960 HP, then the remaining 40 by a double critical, and a revival with 500 HP
  // follows.
  target.AddAttr(RoleAttr.hp, 40, -960, ReportEvt.hp, SKILL);
  target.AddAttr(RoleAttr.hp, 0, -40, ReportEvt.doubleCritical, SKILL);
  target.AddAttr(RoleAttr.reborn, 500, 500, ReportEvt.restored, REBIRTH);
  const strike = () => {
    target.ActPostAttr(tmpActParam.get().SetCastID(1).SetRate(50));
    // Has to be read before time advances, since afterwards the role stands again with 500 HP.
    const hasFallen = mage.IsDead();
    testHost.advance(3000, 100 / 3);
    return [hasFallen, mage.AttrMgr.GetAttr(RoleAttr.hp)];
  };
  expect([strike(), strike()]).toEqual([
    [true, 500],
    [false, 500],
  ]);
  // The revival is used up by now, so this second death lasts.
  mage.SetHP(0);
  testHost.advance(3000, 100 / 3);
  expect(mage.IsDead()).toBe(true);
});

it('hands a buff and a power ball over once, however many hits a skill has', async () => {
  const { mage } = await duel();
  // Both spies replace the real calls, so handing over is counted without taking effect.
  const buffs = vi.spyOn(mage.BuffMgr, 'AddBuff').mockReturnValue(undefined);
  const balls = vi.spyOn(MapPowerBallMgr.Ins, 'AddBall').mockReturnValue(undefined);
  const target = CacheMgr.Ins.New(FTRoleTarget);
  target.SetTo(mage.Camp, mage.CampPos);
  target.OnActiveFlag(AtkResult.hit);
  target.AddAttr(RoleAttr.powerBall, 1, 1, 0, 22);
  target.AddBuff(new BuffParam().SetID(7001).SetResult(BuffResult.added));
  for (let hit = 0; hit < 2; hit++) target.ActPostAttr(tmpActParam.get().SetCastID(1).SetRate(50));
  expect([buffs.mock.calls.length, balls.mock.calls.length]).toEqual([1, 1]);
});
