import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';

const parts = { btnActBack: Button };

/** One back button for the hubs and a few other screens. Each tap closes the one that came last. */
export class WndActBack extends UIBase<typeof parts> {
  static get Ins(): WndActBack {
    return singleton(this);
  }

  private mCloseWnd: number[] = [];
  private mShow = true;

  OpenWnd(windowId = 0): void {
    if (windowId && !this.mCloseWnd.includes(windowId)) this.mCloseWnd.push(windowId);
    // This cannot wait for `OnInit`: the window may close again while the skin of the back button is still loading.
    UIMgr.Ins.AddListener(UIEvent.ON_CLOSE_WINDOW, this.OnCloseWindow, this);
    UIMgr.Ins.AddListener(UIEvent.ON_SKIN_FAILED, this.OnSkinFailed, this);
    UIMgr.Ins.OpenWindow(WND.WndActBack);
  }

  /** Opens a window that has a back button of its own. */
  OpenWndAndUnshow(windowId: number): void {
    this.mShow = false;
    this.OpenWnd(windowId);
  }

  /** Hides the button while a show covers the screen, and brings it back. */
  SlipBack(shown = true): void {
    if (this.curSkin) visible(this.ui.btnActBack, shown);
  }

  OnBtnActBack(): void {
    const top = this.mCloseWnd.pop();
    if (top) UIMgr.Ins.CloseWindow(top);
    UIMgr.Ins.CloseWindow(WND.WndActYearEuBossChallenge);
    this.closeIfEmpty();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnActBack, () => this.OnBtnActBack());
  }

  override OnUpdateUI(): void {
    this.SlipBack(this.mShow);
  }

  override OnHideWindow(): void {
    UIMgr.Ins.RemoveListener(UIEvent.ON_CLOSE_WINDOW, this.OnCloseWindow, this);
    UIMgr.Ins.RemoveListener(UIEvent.ON_SKIN_FAILED, this.OnSkinFailed, this);
    this.mCloseWnd = [];
    this.mShow = true;
  }

  override OnNeverShown(): void {
    this.OnHideWindow();
  }

  private OnCloseWindow({ data: closed }: { data?: number }): void {
    this.mCloseWnd = this.mCloseWnd.filter((windowId) => windowId !== closed);
    this.closeIfEmpty();
  }

  /** A window that could not be loaded leaves nothing to go back from, unless it comes later. */
  private OnSkinFailed({ data: windowId = 0 }: { data?: number }): void {
    const window = UIMgr.Ins.QuerySkin(windowId);
    if (window?.problem && !window.$IsLoadingSkin()) this.OnCloseWindow({ data: windowId });
  }

  private closeIfEmpty(): void {
    if (!this.mCloseWnd.length) UIMgr.Ins.CloseWindow(WND.WndActBack);
  }
}

registerWindow('WndActBack', WndActBack, parts, { opensByItself: true });
