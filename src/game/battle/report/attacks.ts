import { ReportEvt } from './ReportEvt';

/** How a skill lands on one of its targets. */
export enum AtkResult {
  none = 0,
  miss = 1,
  hit = 2,
  critical = 3,
  avoided = 5,
  resisted = 6,
}

export function IsAtkMiss(result: number): boolean {
  return result === AtkResult.miss || result === AtkResult.avoided || result === AtkResult.resisted;
}

/** Events of a report whose HP change stands by itself: it is shown in one piece, whatever the hits of the skill. */
const NO_COMBO: readonly number[] = [
  ReportEvt.lasting,
  ReportEvt.wound,
  ReportEvt.magicWave,
  ReportEvt.doubleCritical,
  ReportEvt.calleeDown,
];

export function IsNoCombo(event: number): boolean {
  return NO_COMBO.includes(event);
}
