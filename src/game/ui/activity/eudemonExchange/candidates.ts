/** Which of the player's eudemons an exchange would take. */
import type { s_eudemon_exchange_item } from '#game/data/tables/s_eudemon_exchange';
import { ActData_EudemonArena } from '#game/model/ActData_EudemonArena';
import type { EudemonInfo } from '#game/ui/eudemon/store/EudemonInfo';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { meetsConditions } from './conditions';

const ATTRIBUTES = [1, 2, 3, 4, 5];

export interface Offer {
  readonly group: number;
  readonly row: s_eudemon_exchange_item;
}

export function qualifies(eudemon: EudemonInfo, { group, row }: Offer): boolean {
  if (eudemon.row?.sk_group !== group) return false;
  const { u8PowerLev, u8PassiveLev, u32ActiveSkill, TotalInt: totalWeight } = eudemon;
  const weights = ATTRIBUTES.map((attribute) => eudemon.GetOneWeight(attribute));
  return meetsConditions({ weights, totalWeight, u8PowerLev, u8PassiveLev, u32ActiveSkill }, row);
}

/** The eudemons that an offer takes, the weakest first. Those in formations are included, the one in the arena is not. */
export const candidatesFor = (offer: Offer): EudemonInfo[] =>
  [...ZxEudemonMgr.Ins.GetEudemonObj().values()]
    .filter((eudemon) => eudemon.idEudemon !== ActData_EudemonArena.GetEudemonID() && qualifies(eudemon, offer))
    .sort((a, b) => a.TotalInt - b.TotalInt || a.u32Score - b.u32Score);
