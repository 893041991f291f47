import { BitTest } from '#game/model/bits';

export const SKIN_LOTTERY = 2645;
export const USER_SKIN_LOTTERY_AWARD_NUM = 16;

/** The player's board in the skin lottery. Prizes are ids of `s_skin_lottery_award`, 0 for none. */
export class UserSkinLotteryInfo {
  /** Bit k is set when the slot of index k has been drawn. */
  nAwardFlag = 0;
  /** When the last free reset was made; 0 for never. */
  nResetTime = 0;
  /** The current round, from 0. */
  nRound = 0;
  idAwardsArr: readonly number[] = [];
  /** The awards that are offered for the board. The player chooses some of them. */
  idChoiceAwards: readonly number[] = [];

  get hasBoard(): boolean {
    return !!this.idAwardsArr[0];
  }

  get undrawnSlots(): number {
    return Array.from({ length: USER_SKIN_LOTTERY_AWARD_NUM }).filter((_, index) => !this.isDrawn(index)).length;
  }

  isDrawn(index: number): boolean {
    return BitTest(this.nAwardFlag, index);
  }
}
