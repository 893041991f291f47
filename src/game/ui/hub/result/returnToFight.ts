import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import type { BtlTypeReqStartType } from '#game/battle/flow/params';

/**
 * Takes the player back to such a fight if he has one whose result has not closed yet; if it is over, he is told that the result is on its
 * way. Returns whether there is one. Ask this before another opponent is remembered: the result names the one who was remembered last.
 */
export function returnToFight(fight: BtlTypeReqStartType): boolean {
  const { Ins: battles } = BtlTypeMgr;
  const hasOne = !!battles.GetBtlByParam(fight);
  if (hasOne) battles.ReqBtl(fight);
  return hasOne;
}
