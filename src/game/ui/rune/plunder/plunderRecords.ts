/**
 * The records of plunders. Their general values have these meanings: `nData` is the chip, `i32ChangeValue` says whether one was taken,
 * `i32Exp` whether revenge is allowed.
 */

import { s_config } from '#game/data/tables/s_config';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { IsMe } from '#game/ui/common/main/players';
import type { EventInfo } from '#game/ui/pvp/arena/EventInfo';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import { Ranking } from '#wire/Ranking';

export enum RecordTab {
  attacks = 0,
  defences = 2,
  revenges = 3,
}

export const invitesRevenge = ({ i32ChangeValue, i32Exp }: EventInfo): boolean => !!i32ChangeValue && !!i32Exp;

/** When the right to revenge expires, as `NowSec`. */
export const endOfRevenge = ({ time }: EventInfo): number => time + s_config.Ins.QueryVal('TALENT_ROB_REVENGE_CD');

/** Whether the player has taken revenge for the plunder with this report. */
export const isSucRevent = (idReport: number): boolean =>
  ZXPVPMgr.Ins.GetEventList(Ranking.talentRevenge).some(({ reportId, atker, atkwin }) => reportId === idReport && atkwin && IsMe(atker));

export function eventsOf(tab: RecordTab): EventInfo[] {
  const events = tab === RecordTab.revenges ? revengesWithMissed() : ZXPVPMgr.Ins.GetEventList(Ranking.talentRob);
  return events.filter(({ atker, defender }) => IsMe(tab === RecordTab.defences ? defender : atker));
}

/** The player's revenges. Where he has let the time for revenge run out, a lost one is added. */
function revengesWithMissed(): EventInfo[] {
  const missed = ZXPVPMgr.Ins.GetEventList(Ranking.talentRob)
    .filter((event) => invitesRevenge(event) && endOfRevenge(event) <= TimeSeviceGet.Ins.NowSec && !isSucRevent(event.reportId))
    .map((event) =>
      Object.assign(event.Clone(), { time: endOfRevenge(event), atker: event.defender, defender: event.atker, atkwin: false }),
    );
  const all = [...ZXPVPMgr.Ins.GetEventList(Ranking.talentRevenge), ...missed];
  return all.sort((a, b) => Number(!!b.i32Exp) - Number(!!a.i32Exp) || b.time - a.time);
}
