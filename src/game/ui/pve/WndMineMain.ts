/*
 * Opens the mine window through `UIMgr`; whether the player comes from the city makes no
 * difference here.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

export class WndMineMain {
  static get Ins(): WndMineMain {
    return singleton(this);
  }

  OpenFor(_fromCity: boolean): void {
    later('WndMineMain.OpenFor');
    UIMgr.Ins.OpenWindow(WND.WndMineMain);
  }
}
