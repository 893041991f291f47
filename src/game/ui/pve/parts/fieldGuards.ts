import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import type { Monster } from './FloorMonster';

/**
 * The monsters that guard a field of a map. Fields are numbered from 1, and `firstForm` is the formation type for field 1. If the guards
 * are not known yet, they are requested; then `Evt.playerDetailsArrived` is raised with the map's id.
 */
export function guardsOfField(mapId: number, firstForm: number, field: number): Monster[] | undefined {
  const form = firstForm + field - 1;
  const details = ZXPlayerMgr.Ins.QueryPlayer(mapId, form, false);
  if (!details) MsgT7VQ2.CreateUserDetailInfoReq(mapId, form, E_QUERY_INFO_TYPE.eQIT_MAP, 0, field).send();
  return details?.CardList.map(({ card_type, star, lev }) => ({ type: card_type, star, lev }));
}
