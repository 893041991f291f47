/*
 * Shows a share of a cast's result on its targets in one go. addMark adds the visible effect and
 * strike applies the result for a single target; SkillEvtHit runs both over the whole list in Beg,
 * so no update is needed.
 */
import { MapMgr } from '#game/map/MapMgr';
import { AtkResult } from '../../report/attacks';
import type { FTRoleTarget } from '../../report/FTRoleTarget';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { STANDARD_SHAKE } from '../MapSkillObj';
import type { SC_Data } from '../SC_Data';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

interface Mark {
  readonly effect: string;
  readonly times: number;
  readonly scale: number;
  readonly height: number;
  readonly anyAngle: boolean;
  readonly follow: boolean;
  readonly mirror: boolean;
}

/** Adds the effect of a hit to a role. */
export function addMark(role: MapRoleBase, { effect, times, scale, height, anyAngle, follow, mirror }: Mark): void {
  if (!effect) return;
  // Only the horizontal scale changes its sign, which mirrors the effect without turning it upside
  // down.
  const side = mirror && role.DIR === 1 ? -1 : 1;
  role.EffectMgr.AddHitEffect(effect, height, 0, 0, scale * side, scale, anyAngle, times, follow);
}

/** Shows `rate` percent of what the cast does to a target. Returns whether the screen has to shake. */
export function strike(
  show: SC_Data,
  caster: MapRoleBase,
  target: FTRoleTarget,
  role: MapRoleBase,
  rate: number,
  hitType: number,
): boolean {
  const result = target.ActPostAttr(show.GetHitParam(caster, rate, hitType).SetTarget(role));
  // A critical result that benefits the target doesn't shake the screen.
  return result === AtkResult.critical && !target.IsBenefit();
}

/** Hits all targets at once. */
export class SkillEvtHit extends ZXSkillEvtBase<'hit'> {
  override Beg(): boolean {
    super.Beg();
    const { scData: show, roleOwner: caster, param } = this;
    this.isEnd = true;
    if (!show || !caster) return false;
    show.UpdateHitStatus();
    let isShaking = false;
    // Goes through a copy, so that changes to the list during the strikes can't make the loop skip
    // a target.
    for (const target of [...this.targets]) {
      const role = target.GetMapRole();
      if (!role) continue;
      addMark(role, param);
      // Comes before the strike, so IsDead tells the state before this hit.
      if (param.unfocus && !role.IsDead()) role.CmdMgr.UnFocus();
      if (strike(show, caster, target, role, param.rate, param.hitType)) isShaking = true;
    }
    // One shake at most, however many critical hits there were.
    if (isShaking) MapMgr.Ins.ShakeScr(...STANDARD_SHAKE);
    return true;
  }

  override OnRelease(): void {
    this.TryActOthers();
    super.OnRelease();
  }
}
