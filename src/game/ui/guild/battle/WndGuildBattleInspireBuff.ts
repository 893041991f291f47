import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndGuildBattleInspireBuff {
  static get Ins(): WndGuildBattleInspireBuff {
    return singleton(this);
  }

  Open(_inspired: number): void {
    later('WndGuildBattleInspireBuff.Open');
    UIMgr.Ins.OpenWindow(WND.WndGuildBattleInspireBuff);
  }
}

registerController('WndGuildBattleInspireBuff', WndGuildBattleInspireBuff);
