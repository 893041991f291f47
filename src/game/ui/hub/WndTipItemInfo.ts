/*
 * Opens the window `WND.WndTipItemInfo` through `UIMgr`. An item type is enough to call it:
 * buttons are off by default and the extra value is optional.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** The tip of an ordinary item. */
export class WndTipItemInfo {
  static get Ins(): WndTipItemInfo {
    return singleton(this);
  }

  OpenFor(_itemType: number, _showButtons = false, _extra?: unknown): void {
    later('WndTipItemInfo.OpenFor');
    UIMgr.Ins.OpenWindow(WND.WndTipItemInfo);
  }
}
