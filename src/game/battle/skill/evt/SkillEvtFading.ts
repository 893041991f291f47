import type { DisplayObject } from '#platform/display/DisplayObject';
import { ROLE_LAYERS } from '../../role/roleConst';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** Fades the caster, or some of his layers, in or out. */
export class SkillEvtFading extends ZXSkillEvtBase<'fading'> {
  private passed = 0;

  override Beg(): boolean {
    super.Beg();
    this.passed = 0;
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

  override Stop(): void {
    if (this.roleOwner) this.roleOwner.alpha = 1;
  }

  override OnRelease(): void {
    this.setAlpha(this.param.to);
    super.OnRelease();
  }
}
