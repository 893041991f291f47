import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { getWnd } from '#game/ui/getWnd';
import { leadTo } from '#game/ui/leadTo';
import { LocalAct } from '#wire/LocalAct';
import { E_GOODS_UNLOCK_TYPE as Unlock } from './E_GOODS_UNLOCK_TYPE';
import type { S_SHOP_ITEM } from './S_SHOP_ITEM';

const TO_GROWTH_VIP = 22000230;
const TO_MONTH_CARD = 22000231;
const TO_GREAT_MONTH_CARD = 22000232;
const LOCKED = 310000047;

/** Offers the player to go where he can meet the condition of a locked article. For a VIP level, the caller says where that is. */
export function leadToUnlock({ unlockType, u8Unlock }: S_SHOP_ITEM, window: number, leadToVipLevel: () => void): void {
  if (unlockType === Unlock.GOODS_UNLOCK_TYPE_GROWTH_VIP) offerToLeave(window, TO_GROWTH_VIP, () => getWnd('WndVipPrivilege').OpenWindow());
  else if (unlockType === Unlock.GOODS_UNLOCK_TYPE_MONTH_CARD) {
    const question = u8Unlock === 1 ? TO_MONTH_CARD : TO_GREAT_MONTH_CARD;
    offerToLeave(window, question, () => getWnd('WndActMain').OpenForAct(LocalAct.monthCard));
  } else if (unlockType === Unlock.GOODS_UNLOCK_TYPE_VIP_LEVEL) leadToVipLevel();
  else errorTip_strGet(LOCKED);
}

/** Asks the player. If he agrees, `go` is called and the window closes. */
export function offerToLeave(window: number, question: number, go: () => void): void {
  askThen(strGet(question), () => {
    leadTo(go);
    UIMgr.Ins.CloseWindow(window);
  });
}
