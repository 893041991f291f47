import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { WndLotteryGetSRBase } from './WndLotteryGetSRBase';

/** The reveal of a hero, above nearly all other windows. */
export class WndLotteryGetSR extends WndLotteryGetSRBase {
  static get Ins(): WndLotteryGetSR {
    return singleton(this);
  }

  protected readonly windowId = WND.WndLotteryGetSR;
}

registerWindow('WndLotteryGetSR', WndLotteryGetSR, {}, { tellsResult: true });
