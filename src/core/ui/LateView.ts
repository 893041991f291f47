import { ComponentEx } from './ComponentEx';
import type { NoParts, Parts } from './parts';

/**
 * A sub-view that is hidden when its window opens, and has so many parts that the window would open late. It gets its skin when it is first
 * shown, so it must be filled after that.
 */
export class LateView<P extends Parts = NoParts> extends ComponentEx<P> {
  override get visible(): boolean {
    return super.visible;
  }
  override set visible(value: boolean) {
    super.visible = value;
    if (value && this.stage) this.dress();
  }

  protected override dress(): void {
    if (this.visible) super.dress();
  }
}
