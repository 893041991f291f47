import type { DisplayObject } from '#platform/display/DisplayObject';
import { GetTime } from '#platform/time/clock';
import { Group } from '#platform/ui/Group';
import { UIEvent } from './UIEvent';
import { UISkinBase } from './UISkinBase';
import { WND_INFO, type WND_INFO_DATA } from './WND_INFO';

/**
 * The layer of the windows, and the rules for their order. A smaller key is drawn above a larger one. The mask is directly below one of the
 * windows that need it, and the top bar directly above one of those that need it. Windows below a full-screen window are hidden.
 */
export abstract class WindowLayer extends Group {
  /** The skin host of every window that was opened and is not destroyed yet. */
  readonly WndBuffer = new Map<number, UISkinBase>();
  /** The closing time of each closed window that is not destroyed yet. */
  readonly delWndTimerLog = new Map<number, number>();
  /** Windows that are fading out. */
  readonly ani_closing = new Set<number>();
  /** The window above the mask, and whether it stays open when the mask is tapped. */
  idBlackRelatedWnd = 0;
  IsBlackAutoNotClose = false;
  /** When the mask was placed below this window. */
  blackMovedAt = 0;
  /** The window below the top bar. */
  idTopRelateWnd = 0;
  /** The window that covers the screen. */
  mFullScrWndID = 0;
  /** Windows that no full-screen window hides. */
  protected fullScrKeepWnds: ReadonlySet<number> = new Set();
  /** The windows hidden by a backup. The stacking passes do not show them. */
  protected mWndsBackUp = new Map<number, UISkinBase>();

  abstract OpenWindow(id: number): boolean;
  abstract CloseWindow(id: number): boolean;
  /** Whether a window is hidden behind one that was opened from it. */
  protected abstract isSetAside(id: number): boolean;

  IsUIBase(child: DisplayObject | undefined): child is UISkinBase {
    return child instanceof UISkinBase;
  }

  IsTopOrBlackWnd({ ID }: UISkinBase): boolean {
    return ID === WND_INFO.TopID || ID === WND_INFO.BlackID;
  }

  GetZSortIndex({ ID, uiZIndex }: UISkinBase): number {
    if (ID === WND_INFO.BlackID) return Number.POSITIVE_INFINITY;
    return ID === WND_INFO.TopID ? Number.NEGATIVE_INFINITY : uiZIndex;
  }

  /**
   * The stacking pass, which updates the order and visibility of all windows. It can call itself when it opens or closes the mask or the
   * top bar.
   */
  Refresh(): void {
    this.sort();
    const before = this.mFullScrWndID;
    const { black, top } = this.settleVisibility();
    if (this.mFullScrWndID !== before) this.emit(UIEvent.ON_FULL_SCR_WND_UPDATE, this.mFullScrWndID);
    if (!black && !top) {
      this.dropBlack();
      this.dropTop();
      return;
    }
    if (black) this.ensureOpen(WND_INFO.BlackID);
    if (top) this.ensureOpen(WND_INFO.TopID);
    this.placeBlackAndTop(black, top);
  }

  private windows(): UISkinBase[] {
    return this.children.filter((child) => this.IsUIBase(child));
  }

  /** The windows that take part in the stacking, from the bottom up. A window that fades out counts as closed. */
  private *stacked(): Iterable<[UISkinBase, WND_INFO_DATA]> {
    for (const host of this.windows()) {
      const info = WND_INFO[host.ID];
      if (info && !this.IsTopOrBlackWnd(host) && !this.ani_closing.has(host.ID)) yield [host, info];
    }
  }

  /** Sorts the windows by their keys. Windows with equal keys keep their order. */
  private sort(): void {
    const windows = this.windows();
    const places = windows.map((window) => this.getChildIndex(window));
    const keyed = windows.map((window) => ({ window, key: this.GetZSortIndex(window) }));
    keyed.sort((a, b) => (a.key === b.key ? 0 : b.key - a.key));
    for (const [i, { window }] of keyed.entries()) this.setChildIndex(window, places[i]);
  }

  /** Shows and hides the windows from top to bottom. Returns whether a visible window needs the mask or the top bar. */
  private settleVisibility(): { black: boolean; top: boolean } {
    const wants = { black: false, top: false };
    let kept: readonly number[] | undefined;
    this.mFullScrWndID = 0;
    for (const [host, info] of [...this.stacked()].reverse()) {
      if (this.isSetAside(host.ID)) {
        host.visible = false;
        continue;
      }
      const isBackedUp = this.mWndsBackUp.has(host.ID);
      if (!kept && info.fullScr && host.$HasSkin()) {
        if (isBackedUp) continue;
        this.mFullScrWndID = host.ID;
        kept = info.fullScr.keepWnds;
        host.visible = true;
      } else if (isBackedUp) host.visible &&= !kept || this.fullScrKeepWnds.has(host.ID);
      else if (!kept || kept.includes(host.ID)) host.visible = true;
      else if (!this.fullScrKeepWnds.has(host.ID)) host.visible = false;

      if (!host.visible || !host.$HasSkin()) continue;
      wants.black ||= !!info.need_black;
      wants.top ||= !!info.showTop;
    }
    return wants;
  }

  private ensureOpen(id: number): void {
    if (id && (!this.WndBuffer.has(id) || this.delWndTimerLog.has(id))) this.OpenWindow(id);
  }

  private dropBlack(): void {
    this.idBlackRelatedWnd = 0;
    this.IsBlackAutoNotClose = false;
    this.closeIfOpen(WND_INFO.BlackID);
  }

  private dropTop(): void {
    this.idTopRelateWnd = 0;
    this.closeIfOpen(WND_INFO.TopID);
  }

  private closeIfOpen(id: number): void {
    if (this.WndBuffer.has(id) && !this.delWndTimerLog.has(id)) this.CloseWindow(id);
  }

  private placeBlackAndTop(black: boolean, top: boolean): void {
    let masked: UISkinBase | undefined;
    let topped: UISkinBase | undefined;
    const smaller = (a: number | undefined, b: number | undefined) => b === undefined || (a !== undefined && a <= b);
    for (const [host, info] of this.stacked()) {
      // A window that has not come would hold the mask above those that are there.
      if (!host.$HasSkin()) continue;
      if (black && info.need_black && host.visible && smaller(info.need_black, masked && WND_INFO[masked.ID]?.need_black)) masked = host;
      if (top && info.showTop && smaller(host.ID, topped?.ID)) topped = host;
    }
    if (masked && masked.ID !== this.idBlackRelatedWnd) this.blackMovedAt = GetTime();
    this.idBlackRelatedWnd = masked?.ID ?? 0;
    this.IsBlackAutoNotClose = !!WND_INFO[this.idBlackRelatedWnd]?.need_black_not_close;
    this.idTopRelateWnd = topped?.ID ?? 0;
    if (!masked) this.dropBlack();
    if (!topped) this.dropTop();

    const places = this.windows().map((host): [UISkinBase, number] => [host, this.getChildIndex(host)]);
    const placeOf = (find: (host: UISkinBase) => boolean) => places.find(([host]) => find(host)) ?? [undefined, -1];
    const [blackHost, blackAt] = placeOf((host) => host.ID === WND_INFO.BlackID);
    const [topHost, topAt] = placeOf((host) => host.ID === WND_INFO.TopID);
    const [, maskedAt] = placeOf((host) => host === masked);
    const [, toppedAt] = placeOf((host) => host === topped);
    if (blackHost && masked) this.setChildIndex(blackHost, blackAt > maskedAt ? maskedAt : maskedAt - 1);
    // If moving the mask has shifted the window down, the bar is still placed above both.
    if (topHost && topped) this.setChildIndex(topHost, topAt > toppedAt ? toppedAt + 1 : toppedAt);
    if (blackHost && masked) this.moveBelow(blackHost);
  }

  /** The next pass puts them back in their places, so they are above the screens again when the mask has gone. */
  private moveBelow(mask: UISkinBase): void {
    for (const [host, info] of this.stacked()) {
      const at = this.getChildIndex(mask);
      if (info.belowMask && this.getChildIndex(host) > at) this.setChildIndex(host, at);
    }
  }
}
