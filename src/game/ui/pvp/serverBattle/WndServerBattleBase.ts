import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndServerBattleBase {
  static get Ins(): WndServerBattleBase {
    return singleton(this);
  }

  Open(): void {
    later('WndServerBattleBase.Open');
    UIMgr.Ins.OpenWindow(WND.WndServerBattleBase);
  }
}

registerController('WndServerBattleBase', WndServerBattleBase);
