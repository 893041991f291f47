import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndServerBattleGo {
  static get Ins(): WndServerBattleGo {
    return singleton(this);
  }

  CheckPush(_start = false, _skip = false): void {
    later('WndServerBattleGo.CheckPush');
  }
}

registerController('WndServerBattleGo', WndServerBattleGo);
