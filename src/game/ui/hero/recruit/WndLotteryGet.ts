import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

/** Reveals one hero. */
export class WndLotteryGet {
  static get Ins(): WndLotteryGet {
    return singleton(this);
  }

  get ActionEnd(): boolean {
    later('WndLotteryGet.ActionEnd');
    return true;
  }
}

registerController('WndLotteryGet', WndLotteryGet);
