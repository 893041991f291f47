/** The two gifts of the golden egg for holders of week cards. They are an activity of their own. */
import type { ActInfo } from '#game/model/ActInfo';
import { BitTest } from '#game/model/bits';

export const BONUS_ACT = 2682;
/** Each number is also the operation that claims the card's gift. */
export const BONUS_CARDS = [1, 2];

export interface Bonus {
  readonly gift: number;
  readonly isActive: boolean;
  readonly isClaimed: boolean;
  readonly isClaimable: boolean;
}

export function bonusOf(info: ActInfo, card: number): Bonus {
  const [isActive, isClaimed] = [BitTest(info.i64FlagExtra2, card - 1), BitTest(info.i64FlagExtra3, card - 1)];
  return { gift: card === 1 ? info.u32Param2 : info.u32Param3, isActive, isClaimed, isClaimable: isActive && !isClaimed };
}
