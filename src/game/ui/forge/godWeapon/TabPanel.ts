import { ComponentEx } from '#core/ui/ComponentEx';
import type { NoParts, Parts } from '#core/ui/parts';
import { Subscriptions } from '#game/ui/hub/Subscriptions';

/** A part of a window that is shown on one of its tabs. It listens from the first time that it is drawn until it is cleared. */
export abstract class TabPanel<P extends Parts = NoParts> extends ComponentEx<P> {
  protected readonly subscriptions = new Subscriptions(this);
  private isBuilt = false;

  /** Binds the controls of the skin. */
  protected abstract OnBind(): void;
  /** Called when the tab has become the current one, to subscribe and to choose what is selected. */
  protected abstract OnBuild(): void;
  protected abstract OnUpdateUI(): void;
  /** Empties the lists. */
  protected abstract OnEmpty(): void;

  UpdSkinName(): void {
    if (!this.isBuilt) this.OnBuild();
    this.isBuilt = true;
    this.OnUpdateUI();
  }

  OnClear(): void {
    this.isBuilt = false;
    this.subscriptions.end();
    this.OnEmpty();
  }

  override OnCreate(): void {
    this.OnBind();
    if (this.isBuilt) this.OnUpdateUI();
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    this.OnClear();
  }
}
