import type { Parts } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { TweenGroup } from '#platform/ui/TweenGroup';

/** The results of wash and inherit enter with the skin's animation "sT1". */
export class WashResult<P extends Parts> extends UIBase<P> {
  override OnInit(): void {
    this.PlayUITween(this.ctr('sT1', TweenGroup), 0);
  }

  override OnHideWindow(): void {
    this.RemoveTw();
  }
}
