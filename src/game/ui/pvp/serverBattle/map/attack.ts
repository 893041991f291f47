import { errorTip_strGet } from '#core/base/tips';
import { s_server_battle_pos } from '#game/data/tables/s_server_battle_pos';
import { checkBattle } from '../checkBattle';
import { homeOf, mayAttack } from '../positions';
import { ServerBattleMgr } from '../ServerBattleMgr';

const COOLING_DOWN = 320000623;
const NOT_LINKED = 320000624;
const OWN_POSITION = 320000636;

function refusalOf(idGroup: number, pos: number): number | undefined {
  const model = ServerBattleMgr.Ins;
  const { nSvrID } = model.GetSelfInfo();
  const holder = model.GetUserInfo(model.GetPosInfo(idGroup, pos)?.idTarget ?? 0);
  if (holder && model.isOwnServer(holder.idSvr)) return OWN_POSITION;
  if (model.GetTimeAckCD() > 0) return COOLING_DOWN;
  const home = homeOf(model.GetGroupInfo(idGroup)?.idSvr1 === nSvrID);
  const isLinked = mayAttack(pos, home, model.positionsOf(idGroup, nSvrID), (one) => s_server_battle_pos.Ins.QueryContact(one));
  return isLinked ? undefined : NOT_LINKED;
}

/** Whether the player may attack a position now. If not, he is told why. */
export function checkAttack(idGroup: number, pos: number): boolean {
  if (!checkBattle()) return false;
  const refusal = refusalOf(idGroup, pos);
  if (refusal) errorTip_strGet(refusal);
  return !refusal;
}
