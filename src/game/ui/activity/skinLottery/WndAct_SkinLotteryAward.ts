import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_skin_lottery_award } from '#game/data/tables/s_skin_lottery_award';
import { WND } from '#game/ui/windows';
import type { PrizeChance } from '../draws/ChanceTbl';
import { ChanceWindow } from '../draws/ChanceWindow';

const CHOICE_TAB = 1;

/** The prizes of the skin lottery: those to choose from, and those that fill a board up. */
export class WndAct_SkinLotteryAward extends ChanceWindow {
  static get Ins(): WndAct_SkinLotteryAward {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndAct_SkinLotteryAward);
  }

  /** Rates are hundredths of a percent within a group, and a pool has several groups. */
  protected prizesOn(tab: number): PrizeChance[] {
    const { Ins: table } = s_skin_lottery_award;
    const groups = s_config.Ins.QueryVal('SKIN_LOTTERY_CHOICE_AWARD_MAX');
    const pool = tab === CHOICE_TAB ? table.QueryAllChoiceArray() : table.QueryAllRandomArray();
    return pool.map(({ item_type, minNum, maxNum, rate }) => ({
      itemType: item_type,
      amount: minNum,
      most: maxNum,
      chance: `${rate / (100 * groups)}%`,
    }));
  }
}

registerWindow('WndAct_SkinLotteryAward', WndAct_SkinLotteryAward, {}, DIALOG);
