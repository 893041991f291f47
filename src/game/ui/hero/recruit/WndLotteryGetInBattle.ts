import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { WndLotteryGetSRBase } from './WndLotteryGetSRBase';

/** The same reveal as `WndLotteryGetSR`, but below the windows of a battle. */
export class WndLotteryGetInBattle extends WndLotteryGetSRBase {
  static get Ins(): WndLotteryGetInBattle {
    return singleton(this);
  }

  protected readonly windowId = WND.WndLotteryGetInBattle;
}

registerWindow('WndLotteryGetInBattle', WndLotteryGetInBattle, {}, { skin: 'lottery_getSRSkin', tellsResult: true });
