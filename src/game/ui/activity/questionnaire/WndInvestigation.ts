import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndInvestigation {
  static get Ins(): WndInvestigation {
    return singleton(this);
  }

  QueryActInfo(): void {
    later('WndInvestigation.QueryActInfo');
  }
}

registerController('WndInvestigation', WndInvestigation);
