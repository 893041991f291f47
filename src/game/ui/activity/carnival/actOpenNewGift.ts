/** The rules of the lottery of a new server: a board of prizes for each week of the carnival, each of which is won once. */
import { s_config } from '#game/data/tables/s_config';
import { s_newsvr_present, type s_newsvr_present_item } from '#game/data/tables/s_newsvr_present';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { UserRecord } from '#wire/UserRecord';

const NEW_SERVER_LOTTERY = 4435;
/** The highlight makes full rounds until it has taken more steps than this. */
const LEAST_STEPS = 15;

/** `stage` is the week, from 1; bit n of `wonBits` stands for slot n + 1. */
export function lotteryState(): { stage: number; draws: number; wonBits: number } {
  const record = UserDataMgr.Ins.GetUserDataInfo(UserRecord.newServerLottery);
  return { stage: record.GetData(0), draws: record.GetData(1), wonBits: record.GetData(2) };
}

/** Milliseconds until the lottery ends. Undefined while its activity is unknown. */
export function lotteryTimeLeft(): number | undefined {
  const info = ActInfoMgr.Ins.QueryActInfo(NEW_SERVER_LOTTERY);
  return info && msUntil(info.endTime);
}

export const hasDrawsLeft = (): boolean => lotteryState().draws < s_config.Ins.QueryVal('NEW_AWARD_NUM');

export function nextDraw(): s_newsvr_present_item | undefined {
  const { stage, draws } = lotteryState();
  return s_newsvr_present.Ins.QueryItem(stage, draws + 1);
}

/** The red dot, which shows that the player can pay for a draw. A `stage` of 0 stands for any week. */
export function GetFlagActOpenNewGift(stage = 0): boolean {
  if ((lotteryTimeLeft() ?? 0) <= 0 || (stage > 0 && stage !== lotteryState().stage)) return false;
  const draw = nextDraw();
  return hasDrawsLeft() && !!draw && CheckItemNum(draw.sk_cost_item_type, draw.sk_cost_item_num);
}

/**
 * The slots that the highlight visits, step by step. `open` are those not won yet, and the prize is `open[wonIndex]`. It sets out from
 * slot 1, so when that is won the first step only brings it to the first open one.
 */
export function stepsOfRun(open: readonly number[], wonIndex: number): number[] {
  if (open.length <= 1) return [...open];
  const rounds = Math.floor(LEAST_STEPS / open.length) + 1;
  const steps = Array.from({ length: rounds * open.length + wonIndex }, (_, i) => open[(i + 1) % open.length]);
  return open[0] === 1 ? steps : [open[0], ...steps];
}
