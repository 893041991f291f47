import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

export class WndGuildBattleMain {
  static get Ins(): WndGuildBattleMain {
    return singleton(this);
  }

  Open(): void {
    later('WndGuildBattleMain.Open');
    UIMgr.Ins.OpenWindow(WND.WndGuildBattleMain);
  }
}
