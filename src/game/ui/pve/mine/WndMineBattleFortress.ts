import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndMineBattleFortress {
  static get Ins(): WndMineBattleFortress {
    return singleton(this);
  }

  GetOpType(): number {
    later('WndMineBattleFortress.GetOpType');
    return 0;
  }

  GetMapId(): number {
    later('WndMineBattleFortress.GetMapId');
    return 0;
  }
}

registerController('WndMineBattleFortress', WndMineBattleFortress);
