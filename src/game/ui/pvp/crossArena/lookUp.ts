import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { IsUserID } from '#game/ui/common/main/players';
import { FormType } from '#wire/FormType';
import { KFBattleMgr } from './KFBattleMgr';

/** Requests an opponent's details. Those of a player raise `Evt.csArenaOpponentStored`, those of a robot `Evt.playerDetailsArrived`. */
export function lookUp(id: number): void {
  if (IsUserID(id)) KFBattleMgr.Ins.OnReqPKCSCardInfo(id);
  else MsgT7VQ2.CreateUserDetailInfoReq(id, FormType.defence, E_QUERY_INFO_TYPE.eQIT_ROBOT).send();
}
