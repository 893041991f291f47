import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndServerBattlePos {
  static get Ins(): WndServerBattlePos {
    return singleton(this);
  }

  Open(_group: number, _pos: number): void {
    later('WndServerBattlePos.Open');
    UIMgr.Ins.OpenWindow(WND.WndServerBattlePos);
  }
}

registerController('WndServerBattlePos', WndServerBattlePos);
