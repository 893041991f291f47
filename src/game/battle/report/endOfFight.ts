import { buff_special_type } from '#game/data/tables/buff_special_type';
import { ZXBuffMgr } from '../buff/ZXBuffMgr';
import { RoleAttr } from '../role/RoleAttr';
import type { IBattleReport } from './IBattleReport';
import { BattleReportAttr, BattleReportBuff, BattleReportCalleeOut, BuffResult } from './records';

/** What a fight leaves in one place, beside the HP that its result names. */
export interface PlaceAtEnd {
  /** The last value of each number that has changed and that HP depend on. */
  readonly numbers: Map<RoleAttr, number>;
  /** By type: the records that put on the buff, one for each remaining stack. */
  readonly buffs: Map<number, BattleReportBuff[]>;
  /** Set if the fighter on this position was summoned. */
  readonly call?: BattleReportCalleeOut;
}

/** A role with phantom points stands without HP. */
const DECIDING: readonly RoleAttr[] = [RoleAttr.maxHp, RoleAttr.guard];

/** Sums up the records of a fight by place, as the report counts places. Those where none of it happens are left out. */
export function endOfFight(records: readonly IBattleReport[]): Map<number, PlaceAtEnd> {
  const places = new Map<number, PlaceAtEnd>();
  const begin = (pos: number, call?: BattleReportCalleeOut) => {
    const place: PlaceAtEnd = { numbers: new Map(), buffs: new Map(), call };
    places.set(pos, place);
    return place;
  };
  const at = (pos: number) => places.get(pos) ?? begin(pos);
  for (const record of records) {
    if (record instanceof BattleReportCalleeOut) begin(record.nOutPos, record);
    else if (record instanceof BattleReportBuff) countBuff(at(record.mUserPos), record);
    else if (record instanceof BattleReportAttr && DECIDING.includes(record.mAttrType))
      at(record.mUserPos).numbers.set(record.mAttrType, record.mVal);
  }
  return places;
}

/** Whether somebody stands there without HP: by phantom points, or in another shape. */
export const isKeptUp = ({ numbers, buffs }: PlaceAtEnd): boolean =>
  !!numbers.get(RoleAttr.guard) || [...buffs].some(([type, { length }]) => length > 0 && buff_special_type.Ins.IsTransformation(type));

function countBuff({ buffs }: PlaceAtEnd, record: BattleReportBuff): void {
  const type = ZXBuffMgr.BuffIDToType(record.mnBuffId);
  const stacks = buffs.get(type) ?? [];
  if (record.mBuffRes === BuffResult.added) stacks.push(record);
  else if (record.mBuffRes === BuffResult.removed) stacks.pop();
  buffs.set(type, stacks);
}
