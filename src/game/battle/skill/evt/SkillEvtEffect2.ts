/*
 * Shows effects one at a time: the first in Beg, the others from OnUpdate at intervals. Beg fills
 * the order helper and remembers camp and height of the first target, which stand in where a
 * position is empty. PopOneShow takes the next position from the helper, and its result decides
 * whether the step goes on.
 */
import { random_shuffle } from '#core/base/random';
import { mapRoleOf, SkillEvtColRowHelper } from '../../role/SkillEvtColRowHelper';
import { battlePlace } from '../battlePlace';
import { scaled } from './PlaySkillEvtEftPa';
import { addToMap, addToRole } from './placeEffect';
import { setOrder } from './targetOrder';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** Shows one effect on each target, one after another. */
export class SkillEvtEffect2 extends ZXSkillEvtBase<'effect2'> {
  private readonly order = new SkillEvtColRowHelper();
  private growRates: number[] = [];
  private shown = 0;
  private passed = 0;
  /** The camp of the first target, which is used for positions where nobody stands. */
  private camp = 1;
  private height = 0;

  override Beg(): boolean {
    super.Beg();
    const { scData: show, param, aimedAt: targets } = this;
    if (!show || !this.roleOwner || !targets.length) return false;
    this.camp = targets[0].Camp;
    this.height = targets[0].GetMapRole()?.GetRelRoleH() ?? 0;
    // A copy, because shuffling works in place and would otherwise reorder the array in param
    // itself.
    this.growRates = [...(param.growRates ?? [])];
    if (param.shuffle) random_shuffle(this.growRates);
    setOrder(this.order, show, targets, param);
    this.shown = this.passed = 0;
    return this.PopOneShow();
  }

  /** Returns whether more effects follow. */
  PopOneShow(): boolean {
    const { param, scData: show } = this;
    const next = this.order.GetTargetInfo(false);
    const role = mapRoleOf(next?.info, param.follow);
    // An empty position is served only with `walk`; without it, such a position ends the sequence.
    if (!next || !show || (!role && !param.walk)) return false;
    const camp = role?.Camp ?? this.camp;
    // For an empty position the direction follows from the camp: 1 for camp 1, otherwise 0.
    const dir = role?.DIR ?? (this.camp === 1 ? 1 : 0);
    const { tag: tags, times, scale, scaleY, anyAngle, front, back, mirror, growBy } = param;
    const x = dir === 0 ? param.x : param.x2;
    const y = (dir === 0 ? param.y : param.y2) - (role?.GetRelRoleH() ?? this.height) * param.height;
    const look = { scaleX: scale * (mirror && dir === 1 ? -1 : 1), scaleY: scale * scaleY, rotation: anyAngle ? undefined : 0 };
    // The counter moves on with each effect, and a missing rate counts as 1: growBy 20 with rates
    // 1 and 1.5 gives 20, 30, then 20 again.
    const grow = growBy * (this.growRates[this.shown++] ?? 1);
    if (role && param.follow) addToRole(role, { ...look, tag: tags[dir === 0 ? 0 : 1], times }, { x, y, front }, scaled(param, grow));
    else {
      const at = role ? { x: role.worldCX, y: role.worldY } : battlePlace(camp, next.pos, show.IsNormalBtlSkill);
      const effect = { ...look, tag: tags[dir === 1 ? 0 : 1], times: 1 };
      if (at) addToMap(effect, { x: at.x + x, y: at.y + y, front, back }, scaled(param, grow, camp === 1 ? 1 : -1));
    }
    return !this.order.IsEnd();
  }

  override OnUpdate(dt: number): void {
    this.passed += dt;
    if (this.passed < this.param.interval) return;
    // Time beyond the interval is dropped, and one update shows at most one effect: with interval
    // 100 and updates of 40, effects come every 120.
    this.passed = 0;
    this.isEnd = !this.PopOneShow();
  }

  override OnRelease(): void {
    this.order.Clear();
    this.growRates = [];
    super.OnRelease();
  }
}
