import { LateView } from '#core/ui/LateView';
import type { NoParts, Parts } from '#core/ui/parts';
import { Subscriptions } from '#game/ui/hub/Subscriptions';

/** A tab of the hero bag with a skin of its own. It listens only while it is the tab that is shown. */
export abstract class BagPanel<P extends Parts = NoParts> extends LateView<P> {
  protected readonly subscriptions = new Subscriptions(this);
  protected isShown = false;

  /** Called when the bag shows this tab, or redraws. */
  UpdSkinName(): void {
    if (!this.isShown) this.OnInit();
    this.isShown = true;
    this.OnUpdateUI();
  }

  /** Called when the bag shows another tab, or closes. */
  OnClear(): void {
    this.isShown = false;
    this.subscriptions.end();
  }

  /** The tab begins to show: subscribe. */
  protected abstract OnInit(): void;
  protected abstract OnUpdateUI(): void;

  protected override removedFromStage(): void {
    super.removedFromStage();
    this.OnClear();
  }
}
