import { CacheMgr } from '#core/base/CacheMgr';
import { FTRunMapRoleTarget } from '#game/battle/report/FTRunMapRoleTarget';
import { FTSkillInfo } from '#game/battle/report/FTSkillInfo';
import { SkillCastParam } from '#game/battle/skill/SkillCastParam';
import type { MapRunAnemy } from './MapRunAnemy';
import type { MapRunRoleBase } from './MapRunRoleBase';

/** Attacks enemies of the running map. Each falls when the show hits him, or at once if it cannot be shown. */
export function strike(role: MapRunRoleBase, enemies: readonly MapRunAnemy[]): void {
  const skill = CacheMgr.Ins.New(FTSkillInfo);
  for (const enemy of enemies) {
    const target = CacheMgr.Ins.New(FTRunMapRoleTarget);
    target.SetTo(enemy.Camp, enemy.Row);
    target.SetID(enemy.GetID());
    skill.mTargets.push(target);
  }
  const request = new SkillCastParam().SetData(skill).SetShowData(true);
  if (role.BaseInfo && role.SkillMgr.CastSkillEx(role.BaseInfo.strike, request)) return;
  CacheMgr.Ins.Delete(skill);
  for (const enemy of enemies) enemy.BeenHited();
}
