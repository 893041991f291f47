/*
 * Turns the weights of the prizes still on a turntable's ring into percentages for the shared
 * chance window, using the turntable stored by Open.
 */
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import type { PrizeChance } from '../draws/ChanceTbl';
import { ChanceWindow } from '../draws/ChanceWindow';
import { slotsOfRing } from './ring';
import { TURNTABLE_TYPE } from './turntables';

/** The chances of the prizes on a ring as it stands. */
export class WndLuckyRouletteRate extends ChanceWindow {
  static get Ins(): WndLuckyRouletteRate {
    return singleton(this);
  }

  private type = TURNTABLE_TYPE.TT_TYPE_LUCK;

  Open(type: TURNTABLE_TYPE): void {
    this.type = type;
    UIMgr.Ins.OpenWindow(WND.WndLuckyRouletteRate);
  }

  protected prizesOn(): PrizeChance[] {
    // Exhausted prizes leave the total too, so the others gain. With weights 30, 50 and 20 and the
    // 50 gone, the total is 50 and the chances are 60.0% and 40.0%. If all are gone, the list is
    // empty and nothing is divided.
    const open = slotsOfRing(this.type).filter(({ isGone }) => !isGone);
    const total = open.reduce((sum, { weight }) => sum + weight, 0);
    return open.map(({ prize, weight }) => ({
      itemType: prize.itemType,
      amount: prize.itemNum,
      chance: `${((100 * weight) / total).toFixed(1)}%`,
    }));
  }
}

registerWindow('WndLuckyRouletteRate', WndLuckyRouletteRate, {}, DIALOG);
