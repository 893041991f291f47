import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndGuildBattleMain {
  static get Ins(): WndGuildBattleMain {
    return singleton(this);
  }

  Open(): void {
    later('WndGuildBattleMain.Open');
    UIMgr.Ins.OpenWindow(WND.WndGuildBattleMain);
  }
}

registerController('WndGuildBattleMain', WndGuildBattleMain);
