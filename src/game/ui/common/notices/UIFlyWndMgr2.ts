import { CacheMgr } from '#core/base/CacheMgr';
import { singleton } from '#core/host/singleton';
import type { FlyWnd } from '#core/tips/FlyWnd';
import { FlyMgrBase } from '#core/tips/UIFlyWndMgr';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { WndQQWithdrawal_Tip } from '#game/ui/social/withdrawal/WndQQWithdrawal_Tip';
import { WndAchieveAccomplish } from './WndAchieveAccomplish';
import { WndExchangeGet } from './WndExchangeGet';
import { WndFlyItem } from './WndFlyItem';
import { type HelpRecord, WndHelpEnd } from './WndHelpEnd';

/** How many unused notices of a kind are kept for the next ones. */
const KEPT = 10;

/**
 * Notices that float over everything, on one layer with the text tips.
 *
 * ```ts
 * UIFlyWndMgr2.Ins.openItemWindow(101, 500);
 * ```
 */
export class UIFlyWndMgr2 extends FlyMgrBase {
  static get Ins(): UIFlyWndMgr2 {
    return singleton(this);
  }

  openItemWindow(itemType: number, amount: number): void {
    this.open(WndFlyItem, (notice) => notice.SetInfo(itemType, amount));
  }

  /** Whether the player is still reading what he has got. */
  get IsTellingGains(): boolean {
    return this.fy.flyWnds.some((notice) => notice instanceof WndFlyItem);
  }

  openExchangeGet(itemType: number): void {
    this.open(WndExchangeGet, (notice) => notice.SetInfo(itemType));
  }

  openAchieveAccomplish(row: s_achieve_item): WndAchieveAccomplish {
    return this.open(WndAchieveAccomplish, (notice) => notice.SetInfo(row));
  }

  openHelpEnd(help: HelpRecord): WndHelpEnd {
    return this.open(WndHelpEnd, (notice) => notice.SetInfo(help));
  }

  openQQWithdrawal(text: string): WndQQWithdrawal_Tip {
    return this.open(WndQQWithdrawal_Tip, (notice) => notice.SetErrStr(text));
  }

  private open<T extends FlyWnd>(cls: new () => T, fill: (notice: T) => void): T {
    CacheMgr.Ins.FreeAmountTo(cls, KEPT);
    const notice = CacheMgr.Ins.New(cls);
    fill(notice);
    notice.SetMgr(this.fy);
    notice.AddToFly();
    return notice;
  }
}
