import type { Parts } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { TweenGroup } from '#platform/ui/TweenGroup';

/** The base of the windows with the results of washing and inheriting. It plays the skin's animation "sT1" when it opens. */
export class WashResult<P extends Parts> extends UIBase<P> {
  override OnInit(): void {
    this.PlayUITween(this.ctr('sT1', TweenGroup), 0);
  }

  override OnHideWindow(): void {
    this.RemoveTw();
  }
}
