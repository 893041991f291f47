import { strGet } from '#core/base/strings';
import { askThen } from '#core/window/askThen';
import { ZxCrystalSlotMgr } from './ZxCrystalSlotMgr';

const SLOT_WILL_CLOSE = 22000059;

/**
 * Gives heroes away, as the material of a star for example: `send` does it. If one of them sits in the crystal, the player is asked first,
 * because the slot then stays closed for a day.
 */
export function giveAway(idCards: readonly number[], send: () => void): void {
  if (idCards.some((idCard) => ZxCrystalSlotMgr.Ins.IsIntSlot(idCard))) askThen(strGet(SLOT_WILL_CLOSE), send);
  else send();
}
