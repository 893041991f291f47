/*
 * Holds steps of a skill's show that need little code of their own. Sound, bar and banner do their
 * whole work in `Beg` and return false; the pause goes through the base class's `Beg` and then
 * adds up time in `OnUpdate` until it sets `isEnd`.
 */
import { CacheMgr } from '#core/base/CacheMgr';
import { BtlSoundEftMgr } from '#game/sound/BtlSoundEftMgr';
import { MapRoleEudemon } from '../../role/MapRoleEudemon';
import { ZXRoleSuperSkillShow } from '../ZXRoleSuperSkillShow';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** A pause. */
export class SkillEvtWait extends ZXSkillEvtBase<'wait'> {
  private passed = 0;

  override IsBlocked(): boolean {
    return true;
  }

  override Beg(): boolean {
    this.passed = 0;
    return super.Beg();
  }

  override OnUpdate(dt: number): void {
    this.passed += dt;
    // The sum may overshoot: with a time of 100 and updates of 40, the pause ends on the third
    // update, at 120.
    this.isEnd = this.passed >= this.param.time;
  }
}

export class SkillEvtSound extends ZXSkillEvtBase<'sound'> {
  override Beg(): boolean {
    if (this.param.sound) BtlSoundEftMgr.Ins.PlayEft2(this.roleOwner, this.param.sound, false);
    return false;
  }
}

/** Changes the bar over a eudemon's head. */
export class SkillEvtClient extends ZXSkillEvtBase<'client'> {
  override Beg(): boolean {
    if (this.roleOwner instanceof MapRoleEudemon) this.roleOwner.PlayShow(this.param.kind);
    return false;
  }
}

/** A banner over the caster's head. */
export class SkillEvtSuperCardShow extends ZXSkillEvtBase<'superCardShow'> {
  override Beg(): boolean {
    const { id, text, frame } = this.param;
    const banner = CacheMgr.Ins.New(ZXRoleSuperSkillShow);
    banner.SetOwner(this.roleOwner);
    banner.Init(text || id, frame || undefined);
    return false;
  }
}
