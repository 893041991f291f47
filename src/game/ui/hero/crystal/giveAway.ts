import { strGet } from '#core/base/strings';
import { askThen } from '#core/window/askThen';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { isSpare } from '../choose/heroCosts';
import { ZxCrystalSlotMgr } from './ZxCrystalSlotMgr';

const SLOT_WILL_CLOSE = 22000059;

/** Whether the hero can be chosen for the player without asking: no formation needs him, and he is not in the crystal. */
export const isIdle = (card: CardInfo): boolean => isSpare(card) && !ZxCrystalSlotMgr.Ins.IsIntSlot(card.idCard);

/**
 * Gives heroes away, as the material of a star for example: `send` does it. If the main line-up or the defence would have no hero left, the
 * player is told so and keeps them.
 */
export function giveAway(idCards: readonly number[], send: () => void): void {
  if (ZxFormMgr.Ins.CheckCanSpare(idCards)) leaveCrystal(idCards, send);
}

/** Asks the player before `send` if one of these heroes sits in the crystal, because the slot that he leaves stays closed for a day. */
export function leaveCrystal(idCards: readonly number[], send: () => void): void {
  if (idCards.some((idCard) => ZxCrystalSlotMgr.Ins.IsIntSlot(idCard))) askThen(strGet(SLOT_WILL_CLOSE), send);
  else send();
}
