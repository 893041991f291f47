import type { DisplayObject } from '#platform/display/DisplayObject';
import { ROLE_LAYERS } from '../../role/roleConst';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** Fades the caster, or some of his layers, in or out. */
export class SkillEvtFading extends ZXSkillEvtBase<'fading'> {
  private passed = 0;
  private isStopped = false;

  override Beg(): boolean {
    super.Beg();
    this.passed = 0;
    this.isStopped = false;
    this.setAlpha(this.param.from);
    return !!this.roleOwner;
  }

  private setAlpha(alpha: number): void {
    for (const part of this.parts) part.alpha = alpha;
  }

  private get parts(): DisplayObject[] {
    const { roleOwner: role } = this;
    const layers = this.param.layers?.filter((layer) => layer in ROLE_LAYERS && layer !== ROLE_LAYERS.end);
    return role ? (layers?.map((layer) => role.GetLayer(layer)) ?? [role]) : [];
  }

  override OnUpdate(dt: number): void {
    const { from, to, time } = this.param;
    this.passed += dt;
    this.isEnd = this.passed >= time;
    if (!this.isEnd) this.setAlpha(from + ((to - from) * this.passed) / time);
  }

  /** A show that is stopped has no step any more that would bring the caster back, so he is visible again. */
  override Stop(): void {
    this.isStopped = true;
    this.setAlpha(1);
  }

  override OnRelease(): void {
    if (!this.isStopped) this.setAlpha(this.param.to);
    super.OnRelease();
  }
}
