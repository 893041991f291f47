import { expect, it } from 'vitest';
import { CacheMgr } from '#core/base/CacheMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { duel } from '../buff/testing/duel';
import { RoleAttr } from '../role/RoleAttr';
import { AtkResult } from './attacks';
import { tmpActParam } from './FTRoleDataActParam';
import { FTRoleTarget } from './FTRoleTarget';
import { ReportEvt } from './ReportEvt';

const [SKILL, REBIRTH] = [1006001, 100024001];

it('a role that comes back between two hits of a skill is not struck down again, and does not come back twice', async () => {
  const { mage } = await duel();
  const target = CacheMgr.Ins.New(FTRoleTarget);
  target.SetTo(mage.Camp, mage.CampPos);
  target.OnActiveFlag(AtkResult.hit);
  target.AddAttr(RoleAttr.hp, 40, -960, ReportEvt.hp, SKILL);
  target.AddAttr(RoleAttr.hp, 0, -40, ReportEvt.doubleCritical, SKILL);
  target.AddAttr(RoleAttr.reborn, 500, 500, ReportEvt.restored, REBIRTH);
  const strike = () => {
    target.ActPostAttr(tmpActParam.get().SetCastID(1).SetRate(50));
    const hasFallen = mage.IsDead();
    testHost.advance(3000, 100 / 3);
    return [hasFallen, mage.AttrMgr.GetAttr(RoleAttr.hp)];
  };
  expect([strike(), strike()]).toEqual([
    [true, 500],
    [false, 500],
  ]);
  mage.SetHP(0);
  testHost.advance(3000, 100 / 3);
  expect(mage.IsDead()).toBe(true);
});
