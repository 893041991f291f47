/*
 * Requests the god-king temple window by its `WND` entry, after passing the method's name to
 * `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

export class WndGodKingTemple {
  static get Ins(): WndGodKingTemple {
    return singleton(this);
  }

  Open(_tab = 0): void {
    later('WndGodKingTemple.Open');
    UIMgr.Ins.OpenWindow(WND.WndGodKingTemple);
  }
}
