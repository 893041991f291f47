/*
 * Places its effects at the moment the step begins and leaves nothing for later updates. Either
 * the caster gets one, or the order helper hands out target positions one by one until it has no
 * more. With follow[0] an effect is attached to the role, otherwise it is put at a fixed place on
 * the map. Both ways share the choice of name and offset and the calculation of the look.
 */
import { IsEudemon } from '#game/data/itemKinds';
import { s_card } from '#game/data/tables/s_card';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { mapRoleOf, SkillEvtColRowHelper } from '../../role/SkillEvtColRowHelper';
import { battlePlace, firstRole } from '../battlePlace';
import { scaled } from './PlaySkillEvtEftPa';
import { addToMap, addToRole } from './placeEffect';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** Shows one effect on the caster, or one on every target. */
export class SkillEvtEffect extends ZXSkillEvtBase<'effect'> {
  private readonly order = new SkillEvtColRowHelper();

  override Beg(): boolean {
    super.Beg();
    const { roleOwner: role } = this;
    if (role && this.scData && this.param.at === 0) this.onCaster(role);
    else if (role && this.scData) this.onTargets();
    // False is returned after success too: the effects are already placed, and this step has
    // nothing to wait for.
    return false;
  }

  /** The first or the second name, with its offset. */
  private pick(isFirst: boolean): { tag: string; x: number; y: number } {
    const { tag, x, y, x2, y2, byQuality } = this.param;
    const name = tag[isFirst ? 0 : 1];
    // The quality is appended to the name as text: "fx_" and quality 4 give "fx_4".
    return { tag: byQuality === 1 ? name + qualityOf(this.roleOwner) : name, x: isFirst ? x : x2, y: isFirst ? y : y2 };
  }

  private lookOf(tag: string, side: number, times: number) {
    const { scale, scaleX, scaleY, anyAngle } = this.param;
    return { tag, times, scaleX: scale * side * scaleX, scaleY: scale * scaleY, rotation: anyAngle ? undefined : 0 };
  }

  private onCaster(role: MapRoleBase): void {
    const { param } = this;
    const { front, back, times, follow, mirror, scaleX, height } = param;
    const { tag, x, y } = this.pick(role.DIR === 0);
    // follow[1] takes precedence over `mirror`: the side then depends on where the caster looks,
    // not on his camp.
    const side = follow[1] ? (role.DIR === 0 ? -1 : 1) : mirror && role.Camp === 2 ? -1 : 1;
    // `height` is a share of the role's height, measured upwards: y 10, a role 120 high and height
    // 0.5 give -50.
    const offY = y - role.GetRelRoleH() * height;
    if (follow[0]) addToRole(role, this.lookOf(tag, side, times), { x, y: offY, front, canRepeat: false }, scaled(param, scaleX));
    else {
      const place = { x: role.worldCX + x, y: role.worldY + offY, front, back };
      addToMap(this.lookOf(tag, side, 1), place, scaled(param, scaleX, role.Camp === 1 ? 1 : -1));
    }
  }

  private onTargets(): void {
    const { param, scData: show, aimedAt: targets } = this;
    if (!show || !targets.length) return;
    const { front, back, times, follow, mirror, scaleX, height, walk } = param;
    const first = firstRole(targets);
    const camp = first?.Camp ?? 1;
    // Side, name and offset are chosen once, from the first role found, and hold for the whole
    // group. Without a role, camp 1 is assumed.
    const side = mirror && camp === 2 ? -1 : 1;
    const { tag, x, y } = this.pick(camp === 1);
    this.order.SetInfo(targets, walk, false);
    for (;;) {
      const next = this.order.GetTargetInfo(false);
      if (!next) break;
      const role = mapRoleOf(next.info, follow[0]);
      const offY = y - (role ?? first ?? NOBODY).GetRelRoleH() * height;
      if (role && follow[0]) {
        addToRole(role, this.lookOf(tag, side, times), { x, y: offY, front }, param);
        continue;
      }
      // Where no role stands, the place comes from the battle position; if that yields nothing
      // either, this position is skipped.
      const at = role ? { x: role.worldCX, y: role.worldY } : battlePlace(camp, next.pos, show.IsNormalBtlSkill);
      if (!at) continue;
      const place = { x: at.x + x, y: at.y + offY, front, back };
      addToMap(this.lookOf(tag, side, 1), place, scaled(param, scaleX, camp === 1 ? 1 : -1));
    }
  }

  override OnRelease(): void {
    this.order.Clear();
    super.OnRelease();
  }
}

/**
 * Used for the height if neither the position nor the group has a role, so that y stays unchanged.
 */
const NOBODY = { GetRelRoleH: () => 0 };

function qualityOf(role: MapRoleBase | undefined): number {
  const type = role?.CardType ?? 0;
  return IsEudemon(type) ? s_eudemon.Ins.QueryQua(type) : s_card.Ins.QueryQua(type);
}
