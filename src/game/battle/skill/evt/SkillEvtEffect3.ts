import { DegreeWithY, type Point } from '#core/base/geometry';
import { scaled } from './PlaySkillEvtEftPa';
import { addToRole } from './placeEffect';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** Shows one effect on the caster that points at his targets. */
export class SkillEvtEffect3 extends ZXSkillEvtBase<'effect3'> {
  private passed = 0;

  override Beg(): boolean {
    super.Beg();
    const { roleOwner: role, param } = this;
    const aim = this.CalAtkPos();
    if (!role || !aim) return false;
    this.passed = 0;
    const isLeft = role.DIR === 0;
    const x = isLeft ? param.x : param.x2;
    const y = (isLeft ? param.y : param.y2) - role.GetRelRoleH() * param.height;
    const { tag, times, scale, mirror, scaleY, front, growBy } = param;
    const rotation = DegreeWithY(aim.x - (role.worldCX + x), aim.y - (role.worldY + y));
    const effect = { tag: tag[isLeft ? 0 : 1], times, rotation, scaleX: scale * (mirror && isLeft ? -1 : 1), scaleY: scale * scaleY };
    addToRole(role, effect, { x, y, front }, scaled(param, growBy));
    return true;
  }

  /** Finds the target that is farthest to the right. If an earlier target was the farthest one until then, its place counts instead. */
  private CalAtkPos(): Point | undefined {
    let before: Point | undefined;
    let farthest: Point | undefined;
    for (const target of this.targets) {
      const role = target.GetMapRole(true);
      if (!role || role.worldCX <= (farthest?.x ?? 0)) continue;
      before = farthest;
      farthest = { x: role.worldCX, y: role.worldY };
    }
    return before ?? farthest;
  }

  override OnUpdate(dt: number): void {
    this.passed += dt;
    this.isEnd = this.passed >= this.param.time;
  }
}
