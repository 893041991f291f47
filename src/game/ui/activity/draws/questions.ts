import { strGet } from '#core/base/strings';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { getWnd } from '#game/ui/getWnd';
import { Item } from '#wire/Item';

const NEEDS_DIAMONDS = 20001001;

/** Asks a question. With a `ConfirmKey` the player can switch it off. */
export function askBefore(question: string, onYes: () => void, key?: number): void {
  const confirm = tmpConfirmInfo.get().SetBtnNum(2).SetContent(question).SetCbFunc(onYes);
  (key ? confirm.SetCheckType(key) : confirm).OpenWnd();
}

/** Whether the player has enough diamonds. If not, he is offered the recharge centre. */
export function checkDiamonds(price: number): boolean {
  const hasEnough = amountHeld(Item.diamonds) >= price;
  if (!hasEnough) askBefore(strGet(NEEDS_DIAMONDS), () => getWnd('WndRmbMain').Open());
  return hasEnough;
}
