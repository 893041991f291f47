import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndGuildBattleFortress {
  static get Ins(): WndGuildBattleFortress {
    return singleton(this);
  }

  get TargetPos(): number {
    later('WndGuildBattleFortress.TargetPos');
    return 0;
  }
}

registerController('WndGuildBattleFortress', WndGuildBattleFortress);
