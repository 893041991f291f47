/*
 * Opens the window `WND.WndPlayerInfo` through `UIMgr`. The call for a given user and the one for
 * the player himself lead to the same window and differ in the name passed to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** A player's card. */
export class WndPlayerInfo {
  static get Ins(): WndPlayerInfo {
    return singleton(this);
  }

  Open(_idUser: number, _form = 0): void {
    later('WndPlayerInfo.Open');
    UIMgr.Ins.OpenWindow(WND.WndPlayerInfo);
  }

  OpenMyInfo(): void {
    later('WndPlayerInfo.OpenMyInfo');
    UIMgr.Ins.OpenWindow(WND.WndPlayerInfo);
  }
}
