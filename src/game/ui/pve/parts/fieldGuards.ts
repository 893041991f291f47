import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import type { Monster } from './FloorMonster';

/**
 * Who guards a field of a map, counted from 1. `firstForm` is the mode's formation for field 1. Guards that are not known yet are asked
 * for; `Evt.playerDetailsArrived` then brings the map's id.
 */
export function guardsOfField(mapId: number, firstForm: number, field: number): Monster[] | undefined {
  const form = firstForm + field - 1;
  const details = ZXPlayerMgr.Ins.QueryPlayer(mapId, form, false);
  if (!details) MsgT7VQ2.CreateUserDetailInfoReq(mapId, form, E_QUERY_INFO_TYPE.eQIT_MAP, 0, field).send();
  return details?.CardList.map(({ card_type, star, lev }) => ({ type: card_type, star, lev }));
}
