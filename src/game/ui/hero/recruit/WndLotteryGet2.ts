import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { WndLotteryGetBase } from './WndLotteryGetBase';

/** The result of an activity's draw, which lies above the activity's pages. */
export class WndLotteryGet2 extends WndLotteryGetBase {
  static get Ins(): WndLotteryGet2 {
    return singleton(this);
  }

  protected readonly windowId = WND.WndLotteryGet2;
}

registerWindow('WndLotteryGet2', WndLotteryGet2, {}, { opensByItself: true });
