import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { HOUR_S, MINUTE_S } from '#platform/time/durations';
import { Act } from '#wire/Act';

/** Where the rewards come from that `WndOfflineIncome` shows. */
export const IncomeKind = {
  chest: 0,
  quickFight: 1,
  activity: 2,
  box: 3,
  other: 4,
  mine: 5,
} as const;

export interface IncomeKindLook {
  readonly title: string;
  /** The caption of the time; undefined if no time is shown. */
  readonly label?: number;
}

const GATHERED = 21001551;
const FOUGHT = 21001550;
const chest: IncomeKindLook = { title: 'ywwd031_png', label: GATHERED };
const other: IncomeKindLook = { title: 'ywwd031_2_png' };

export const incomeLooks: Readonly<Record<number, IncomeKindLook>> = {
  [IncomeKind.chest]: chest,
  [IncomeKind.quickFight]: { title: 'ywwd031_1_png', label: FOUGHT },
  [IncomeKind.activity]: chest,
  [IncomeKind.box]: chest,
  [IncomeKind.other]: other,
  [IncomeKind.mine]: other,
};

const USUAL_HOURS = 4;

/** The seconds of income that a reward is worth. 0 for the chest, whose time is counted from when it was emptied. */
export function secondsOf(kind: number, boxType: number, boxes: number): number {
  if (kind === IncomeKind.quickFight) return MINUTE_S * ZX_GLOBAL.RAPID_FIGHT_TIME;
  if (kind === IncomeKind.activity) return HOUR_S * (ActInfoMgr.Ins.QueryActInfo(Act.timeBox)?.u32Param4 ?? USUAL_HOURS);
  return kind === IncomeKind.box ? boxes * MINUTE_S * ZX_GLOBAL.GetOffineItem2Time(boxType) : 0;
}
