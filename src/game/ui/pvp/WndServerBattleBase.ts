/*
 * Opens the window `WND.WndServerBattleBase` through `UIMgr`, after passing the method's name to
 * `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

export class WndServerBattleBase {
  static get Ins(): WndServerBattleBase {
    return singleton(this);
  }

  Open(): void {
    later('WndServerBattleBase.Open');
    UIMgr.Ins.OpenWindow(WND.WndServerBattleBase);
  }
}
