import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

/** Reveals several heroes. */
export class WndLotteryGet2 {
  static get Ins(): WndLotteryGet2 {
    return singleton(this);
  }

  get ActionEnd(): boolean {
    later('WndLotteryGet2.ActionEnd');
    return true;
  }
}

registerController('WndLotteryGet2', WndLotteryGet2);
