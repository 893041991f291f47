import type { RoleObjLayer } from '../../role/RoleObjLayer';
import { ROLE_LAYERS } from '../../role/roleConst';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

interface Course {
  readonly time: number;
  readonly hold: number;
  readonly back: number;
}

/** Changes the caster's figure gradually, keeps it like that, and changes it back. Without a time for the way back it stays. */
abstract class SkillEvtBody<N extends 'rotate' | 'scale'> extends ZXSkillEvtBase<N> {
  private passed = 0;

  override Beg(): boolean {
    super.Beg();
    this.passed = 0;
    return !!this.roleOwner;
  }

  private get body(): RoleObjLayer | undefined {
    return this.roleOwner?.GetLayer(ROLE_LAYERS.action);
  }

  /** `share`: 0 is the original figure, 1 the changed one. */
  protected abstract change(body: RoleObjLayer, share: number): void;

  override OnUpdate(dt: number): void {
    const { time, hold, back } = this.param as Course;
    this.passed += dt;
    const returning = this.passed - time - hold;
    this.isEnd = returning >= back;
    const share = returning > 0 && back ? 1 - returning / back : time ? this.passed / time : 1;
    if (this.body) this.change(this.body, Math.max(0, Math.min(share, 1)));
  }

  override OnRelease(): void {
    if (this.body) this.change(this.body, (this.param as Course).back ? 0 : 1);
    super.OnRelease();
  }
}

/** Turns him, forwards for positive angles. */
export class SkillEvtRotate extends SkillEvtBody<'rotate'> {
  protected change(body: RoleObjLayer, share: number): void {
    body.rotation = this.param.degrees * share * (this.roleOwner?.MirrorSign ?? 1);
  }
}

/** Makes him larger or smaller. */
export class SkillEvtScale extends SkillEvtBody<'scale'> {
  protected change(_body: RoleObjLayer, share: number): void {
    const scale = 1 + (this.param.scale - 1) * share;
    this.roleOwner?.SetActScale(scale, scale);
  }
}
