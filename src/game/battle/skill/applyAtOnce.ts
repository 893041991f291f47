/*
 * Runs each `ActPreAttr` before its matching `ActPostAttr`: the caster's pair encloses those of
 * `mTargets` and `mUTargets`, and is left out if there is no role. `OnShowEnd` comes last.
 */
import { type FTRoleDataActParam, tmpActParam } from '../report/FTRoleDataActParam';
import type { FTSkillInfo } from '../report/FTSkillInfo';
import type { MapRoleBase } from '../role/MapRoleBase';

/** Applies everything that a skill changes at once, without a show. `immediate`: nobody is watching at all. */
export function applyAtOnce(skill: FTSkillInfo, role: MapRoleBase | undefined, immediate = false): void {
  const { mCaster: caster } = skill;
  const param = (): FTRoleDataActParam => tmpActParam.get().SetRate(100).SetHitType(0).SetImm(immediate);
  if (role) caster?.ActPreAttr(param().SetTarget(role));
  // The loops run over copies, so a call that changes the skill's lists cannot make them skip an
  // entry.
  for (const target of [...skill.mTargets]) {
    target.ActPreAttr(param());
    const combined = param().SetCombIndex(skill.ComboIndex).SetCombRate(skill.ComboRate);
    target.ActPostAttr(combined.SetCombCampPoses(skill.CombCampPoses).SetCombCastIds(skill.CombCastIds));
  }
  for (const other of [...skill.mUTargets]) {
    other.ActPreAttr(param());
    other.ActPostAttr(param());
  }
  if (role) caster?.ActPostAttr(param().SetTarget(role));
  // The second `ActPostAttr` for these roles names the attacker, and does not pass on `immediate`.
  for (const other of [...skill.mUTargets]) other.ActPostAttr(param().SetAtker(role).SetHitS(1).SetImm(false));
  skill.OnShowEnd(skill.IsImm());
}
