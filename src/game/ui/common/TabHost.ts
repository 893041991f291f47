import type { Parts } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';

/** A window whose tabs show other windows, one at a time. It has the way back for all of them. */
export abstract class TabHost<P extends Parts> extends UIBase<P> {
  /** The ids of the windows that its tabs show. */
  protected abstract readonly pages: readonly number[];
  private isChangingPage = false;

  override OnHideWindow(): void {
    this.closePages();
  }

  /** Called by pages that close their host together with themselves. */
  OnPageHidden(): void {
    if (!this.isChangingPage) this.SimpleClose();
  }

  /** An open page stays as it is when its host redraws: opened again, it would forget what the player has chosen. */
  protected showPage(page: number): void {
    this.closePages(page);
    if (this.curSkin && !UIMgr.Ins.IsOpen(page)) UIMgr.Ins.OpenPage(() => UIMgr.Ins.OpenWindow(page));
  }

  protected closePages(kept?: number): void {
    this.isChangingPage = true;
    for (const page of this.pages) if (page !== kept) UIMgr.Ins.CloseWindow(page);
    this.isChangingPage = false;
  }
}
