/*
 * Drops an item onto each target that has a role, and strikes when the item reports its end, not
 * when it is launched. All methods share `falling`: `Beg` fills it with staggered delays,
 * `OnUpdate` counts them down and drops what is due, and `onMapSkillObjEnd` takes the entry out
 * and hits its target. The step ends when the list is empty.
 */
import { CacheMgr } from '#core/base/CacheMgr';
import { MapMgr } from '#game/map/MapMgr';
import { MapSkyItem } from '#game/map/MapSkyItem';
import type { FTRoleTarget } from '../../report/FTRoleTarget';
import { BattleFunc } from '../../role/BattleFunc';
import { type MapSkillObj, STANDARD_SHAKE } from '../MapSkillObj';
import { SkillEvtFlying } from './SkillEvtFlying';
import { addMark, strike } from './SkillEvtHit';

interface Falling {
  readonly target: FTRoleTarget;
  /** Milliseconds until it falls. */
  delay: number;
  /**
   * Unset while the target waits. It keeps `OnUpdate` from dropping twice and leads from an item
   * back to its target.
   */
  item?: MapSkillObj;
}

/** Something falls out of the sky onto each target, one after another, and hits it. */
export class SkillEvtSkyItem extends SkillEvtFlying<'skyItem'> {
  private falling: Falling[] = [];

  override Beg(): boolean {
    super.Beg();
    const { scData: show, param } = this;
    if (!show || !this.roleOwner) return false;
    const targets = this.targets.filter((target) => target.GetMapRole());
    if (targets.length) show.UpdateHitStatus();
    // With a delay of 150, three targets get 0, 150 and 300.
    this.falling = targets.map((target, i) => ({ target, delay: i * param.delay }));
    return targets.length > 0;
  }

  override OnUpdate(dt: number): void {
    // `drop` may remove an entry, but it assigns a new array, so this loop still visits each entry
    // of the old one.
    for (const next of this.falling)
      if (!next.item) {
        next.delay -= dt;
        if (next.delay <= 0) this.drop(next);
      }
    this.isEnd = !this.falling.length;
  }

  private drop(next: Falling): void {
    const { roleOwner: caster } = this;
    const role = next.target.GetMapRole();
    if (!caster || !role) {
      // An entry that can no longer fall must go, or the list would never become empty.
      this.falling = this.falling.filter((other) => other !== next);
      return;
    }
    const { tag, scale, time, height } = this.param;
    const item = CacheMgr.Ins.New(MapSkyItem);
    item.Init(caster);
    item.AddTarget(next.target);
    item.Create(tag, scale, scale, role.worldCX, role.worldY - role.GetRelRoleH() * height, caster.Camp);
    // The item falls in real time, so its time is fitted to the battle speed.
    item.SetTotalT(time / BattleFunc.getFR_STD_TimePassRateByRole(caster));
    next.item = item;
    this.launch(item);
  }

  override onMapSkillObjEnd(item: MapSkillObj): void {
    const landed = this.falling.find((other) => other.item === item);
    this.falling = this.falling.filter((other) => other !== landed);
    if (landed) this.hit(landed.target);
    super.onMapSkillObjEnd(item);
    // Set after the call of `super`, so that the list decides: no item may be in the air while
    // targets still wait.
    this.isEnd = !this.falling.length;
  }

  private hit(target: FTRoleTarget): void {
    const { scData: show, roleOwner: caster, param } = this;
    const role = target.GetMapRole();
    if (!role || !show || !caster) return;
    const { effect, effectScale: scale, height } = param;
    addMark(role, { effect, times: 1, scale, height, anyAngle: false, follow: false, mirror: false });
    if (strike(show, caster, target, role, param.rate, 0)) MapMgr.Ins.ShakeScr(...STANDARD_SHAKE);
  }

  override OnRelease(): void {
    // An item that ends after this finds no entry and hits nobody.
    this.falling = [];
    this.TryActOthers();
    super.OnRelease();
  }
}
