/*
 * Opens the window `WND.WndTipItemGetway` through `UIMgr`. The item type stays in the call, so
 * `UIMgr` learns only which window to open.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** Where an item can be got. */
export class WndTipItemGetway {
  static get Ins(): WndTipItemGetway {
    return singleton(this);
  }

  Open(_itemType: number, _unused = 0): void {
    later('WndTipItemGetway.Open');
    UIMgr.Ins.OpenWindow(WND.WndTipItemGetway);
  }
}
