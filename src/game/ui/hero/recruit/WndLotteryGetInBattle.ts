import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { WndLotteryGetSRBase } from './WndLotteryGetSRBase';

/** The reveal of a hero that leaves the windows above it in sight. */
export class WndLotteryGetInBattle extends WndLotteryGetSRBase {
  static get Ins(): WndLotteryGetInBattle {
    return singleton(this);
  }

  protected readonly windowId = WND.WndLotteryGetInBattle;
}

registerWindow('WndLotteryGetInBattle', WndLotteryGetInBattle, {}, { skin: 'lottery_getSRSkin' });
