import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import type { BtlTypeReqStartType } from '#game/battle/flow/params';

/**
 * Takes the player back to the fight that he already has in the same mode; if it is over, he is told that its result is on its way. Returns
 * whether there is one. Call this before another opponent is remembered, because the result names the one who was remembered last.
 */
export function returnToFight(fight: BtlTypeReqStartType): boolean {
  const { Ins: battles } = BtlTypeMgr;
  const hasOne = !!battles.GetBtlByParam(fight);
  if (hasOne) battles.ReqBtl(fight);
  return hasOne;
}
