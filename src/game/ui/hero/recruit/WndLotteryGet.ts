import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { WndLotteryGetBase } from './WndLotteryGetBase';

/** The result of a draw in the recruitment hall. */
export class WndLotteryGet extends WndLotteryGetBase {
  static get Ins(): WndLotteryGet {
    return singleton(this);
  }

  protected readonly windowId = WND.WndLotteryGet;
}

registerWindow('WndLotteryGet', WndLotteryGet, {}, { opensByItself: true });
