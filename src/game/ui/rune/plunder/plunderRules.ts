import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ItemUnEnoughTips } from '#game/ui/common/main/spending';
import { runningBattleOf } from '#game/ui/pve/adventure/runningBattles';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';

export const freeTries = (): number => amountHeld(Attr.talentPlunderFreeTries);

/** Whether the player has a free try or a token. If not, he is shown how to get tokens. */
export function checkTries(): boolean {
  const canPay = freeTries() > 0 || amountHeld(Item.plunderToken) > 0;
  if (!canPay) ItemUnEnoughTips(Item.plunderToken);
  return canPay;
}

/** Returns to a plunder whose battle is still running. Returns false if there is none. */
export function resumePlunder(): boolean {
  const battle = runningBattleOf(Func.talentPlunder);
  if (battle) BtlTypeMgr.Ins.ContinueBtl(battle);
  return !!battle;
}
