/*
 * Tells which eudemon is chosen for the arena and marks its button. Both ways go through `arena`,
 * which returns the activity only while it runs, so a closed arena gives neither a choice nor
 * marks.
 */
import { visible } from '#core/ui/visible';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import type { Button } from '#platform/ui/controls/Button';
import { Act } from '#wire/Act';
import type { ActInfo } from './ActInfo';
import { ActInfoMgr } from './ActInfoMgr';
import { timeOfYYMMDDHHMM } from './packedTimes';

const CHOSEN = 'ywwd486_1_png';
const MAY_BE_CHOSEN = 'ywwd486_2_png';

/** The eudemon that the player sends into the eudemon arena. */
export class ActData_EudemonArena {
  /** 0 if none is chosen, and while the arena is closed. */
  static GetEudemonID(): number {
    return arena(TimeSeviceGet.Ins.now)?.i64FlagExtra1 ?? 0;
  }

  /** Marks the button of a eudemon that is chosen or can be chosen. */
  static SetButton(button: Button | undefined, idEudemon: number): void {
    if (!button) return;
    const icon = markOf(idEudemon);
    // Without a mark the button is hidden and keeps its old icon.
    if (icon) button.icon = icon;
    visible(button, !!icon);
  }
}

function markOf(idEudemon: number): string | undefined {
  const info = arena(TimeSeviceGet.Ins.now);
  if (!info || !idEudemon) return undefined;
  // Once a choice is made, only the chosen one is marked, and the conditions below no longer
  // matter.
  if (info.i64FlagExtra1) return info.i64FlagExtra1 === idEudemon ? CHOSEN : undefined;
  const eudemon = ZxEudemonMgr.Ins.GetEudemonByID(idEudemon);
  const gainedMeanwhile = eudemon && during(info, eudemon.u32Time * 1000);
  // A candidate needs a `u32Time` within the activity, a passive level above 0 and the group that
  // the activity asks for.
  const fits = gainedMeanwhile && eudemon.u8PassiveLev && s_eudemon.Ins.Query(eudemon.nType)?.sk_group === info.u32Param3;
  return fits ? MAY_BE_CHOSEN : undefined;
}

function arena(time: number): ActInfo | undefined {
  const info = ActInfoMgr.Ins.QueryActInfo(Act.eudemonArena);
  return info && during(info, time) ? info : undefined;
}

/**
 * The start belongs to the period, the end does not.
 */
const during = ({ startTime, endTime }: ActInfo, time: number): boolean =>
  timeOfYYMMDDHHMM(startTime) <= time && time < timeOfYYMMDDHHMM(endTime);
