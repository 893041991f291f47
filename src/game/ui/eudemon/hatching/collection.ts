/** The two lists of the eudemons' home screen. */
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { ActData_EudemonArena } from '#game/model/ActData_EudemonArena';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { FormType } from '#wire/FormType';
import { arenaEntrant } from '../store/arena';
import type { EudemonInfo } from '../store/EudemonInfo';
import { orderedBy } from '../store/orderedBy';
import { ZxEudemonMgr } from '../store/ZxEudemonMgr';

export const ANY_TYPE = 0;
/** Sorts behind every slot of a formation. */
const NOT_PLACED = 10;

const isOfType = ({ row }: EudemonInfo, type: number): boolean => !!row && (type === ANY_TYPE || row.sk_type === type);

/** Eudemons of the main formation come first, by their slots; then the best. */
export function ownedEudemons(type: number): EudemonInfo[] {
  const slots = ZxFormMgr.Ins.GetFInfo(FormType.main)?.posEudemon ?? [];
  const [entrant, chosen] = [arenaEntrant(), ActData_EudemonArena.GetEudemonID()];
  return orderedBy(
    ZxEudemonMgr.Ins.all.filter((eudemon) => isOfType(eudemon, type)),
    [
      ({ idEudemon }) => (slots.includes(idEudemon) ? slots.indexOf(idEudemon) : NOT_PLACED),
      ({ idEudemon }) => idEudemon !== entrant,
      (eudemon) => -eudemon.GetSQua(),
      ({ GroupType }) => -GroupType,
      ({ idEudemon }) => idEudemon !== chosen,
      (eudemon) => -eudemon.GetScore(),
      ({ TotalWeight }) => -TotalWeight,
    ],
  );
}

/** All types of the handbook as they are at their best, those of the lowest quality first. */
export function handbook(type: number): EudemonInfo[] {
  const previews = Object.values(s_eudemon.Ins.QueryAll())
    .filter(({ sk_show_in_HB }) => sk_show_in_HB)
    .flatMap(({ sk_id }) => ZxEudemonMgr.Ins.GetPreEudemonByTypeID(sk_id) ?? []);
  return orderedBy(
    previews.filter((preview) => isOfType(preview, type)),
    [(preview) => preview.GetSQua(), ({ nType }) => nType],
  );
}
