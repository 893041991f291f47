import type { Parts } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';

/** A strip of tabs that lies over the window of the chosen tab. It has the way back for all of them. */
export abstract class TabHost<P extends Parts> extends UIBase<P> {
  /** The ids of the windows that its tabs show. */
  protected abstract readonly pages: readonly number[];
  private isChangingPage = false;

  override SimpleClose(): void {
    this.closePages();
    super.SimpleClose();
  }

  /** Called by pages that close their host together with themselves. */
  OnPageHidden(): void {
    if (!this.isChangingPage) this.SimpleClose();
  }

  protected closePages(kept?: number): void {
    this.isChangingPage = true;
    for (const page of this.pages) if (page !== kept) UIMgr.Ins.CloseWindow(page);
    this.isChangingPage = false;
  }
}
