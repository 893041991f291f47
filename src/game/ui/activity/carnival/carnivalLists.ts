/** What the carnival lists for a day and a tag, and in which order. */

import { s_7day, type s_7day_item } from '#game/data/tables/s_7day';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { type ActItem, ActItemID2ActID } from '#game/model/ActItem';
import type { ActItemPrg } from '#game/model/ActItemPrg';
import { ActTbl } from '#game/model/ActTbl';
import { msUntil } from '#game/model/packedTimes';
import type { S_SHOP_ITEM } from '#game/ui/shop/goods/S_SHOP_ITEM';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { carnivalWeek, SHOP_TAG } from './carnivalDays';

/** Item types of points that rewards carry for the server alone. The preview hides all of them but the last. */
export const POINTS_HIDDEN_IN_PREVIEW: readonly number[] = [138, 139, 140];
export const POINTS_HIDDEN_IN_LIST: readonly number[] = [...POINTS_HIDDEN_IN_PREVIEW, 141];

/** In these activities a value names a stage: the number of its mode times `STAGES_A_MODE`, plus the stage from 0. */
const STAGE_ACTS = [4205, 4005, 4105, 175, 4015, 4115, 4224, 4024, 4124];
const STAGES_A_MODE = 100_000;

/** A task of the carnival. */
export class ActData extends ActTbl {
  declare AItem: ActItem;
  readonly APrg: Pick<ActItemPrg, 'id' | 'curPrg' | 'canGet' | 'hasGet'>;
  /** Whether its activity still runs. */
  readonly mIsActOp: boolean;

  constructor(
    readonly s7day: s_7day_item,
    line: ActItem,
  ) {
    super(s7day.ActID, line);
    const endTime = ActInfoMgr.Ins.QueryActInfo(this.ActID)?.endTime;
    this.APrg = ActInfoMgr.Ins.QueryActItemPrg(this.ActID, line.id) ?? { id: line.id, curPrg: 0, canGet: false, hasGet: false };
    this.mIsActOp = !!endTime && msUntil(endTime) > 0;
  }
}

/** Claimable tasks first, claimed ones last. */
export function tasksOf(day: number, tag: number): ActData[] {
  const tasks = s_7day.Ins.QueryTag(day, tag).flatMap((row) => {
    const line = ActInfoMgr.Ins.QueryActItem(row.sk_task_id);
    return line ? [new ActData(row, line)] : [];
  });
  return tasks.sort(
    (a, b) =>
      Number(a.APrg.hasGet) - Number(b.APrg.hasGet) || Number(b.APrg.canGet) - Number(a.APrg.canGet) || a.s7day.sk_id - b.s7day.sk_id,
  );
}

/** The goods of a day. Those that are sold out come last. */
export function goodsOf(day: number, opType: number): S_SHOP_ITEM[] {
  const { shopType } = carnivalWeek(opType);
  const goods = s_7day.Ins.QueryTag(day, SHOP_TAG).flatMap(({ sk_task_id }) => ZXShopMgr.Ins.GetShopItem(shopType, sk_task_id) ?? []);
  return goods.sort((a, b) => Number(b.canBuy) - Number(a.canBuy));
}

export const Prg2Val = (lineId: number, value: number): number =>
  value && STAGE_ACTS.includes(ActItemID2ActID(lineId)) ? (value % STAGES_A_MODE) + 1 : value;

/** Progress and goal as the player reads them. A goal that is a map becomes the number of its stage. */
export function shownProgress(lineId: number, curPrg: number, maxPrg: number): [progress: number, target: number] {
  const target = Prg2Val(lineId, maxPrg);
  const progress = Math.min(Prg2Val(lineId, curPrg), target);
  const mapType = s_sgmap.Ins.Query(target)?.sk_activity_type;
  if (mapType === undefined) return [progress, target];
  return [s_sgmap.Ins.numberOf(progress, mapType), s_sgmap.Ins.numberOf(target, mapType)];
}

/** Whether the tasks and the shop of a week are over; claims may go on. */
export function hasWeekEnded(opType: number): boolean {
  const info = ActInfoMgr.Ins.QueryActInfo(carnivalWeek(opType).boxAct);
  return !!info && msUntil(info.endTime) <= 0;
}
