/** The state of the crazy ten-draw, and its rules. */
import { s_crazy_lottery, type s_crazy_lottery_item } from '#game/data/tables/s_crazy_lottery';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { UserRecord } from '#wire/UserRecord';

export const ROUNDS = 5;
export const DAYS = 7;
/** This draw type is for players who have recharged. */
export const PAID_TYPE = 5;

/** What the player must have reached before he can take a draw of a round. */
export enum CrazyUnlock {
  mainLine = 1,
  teamLevel = 2,
  trialTower = 3,
}

export interface CrazyState {
  /** The current round, from 1. It is greater than `ROUNDS` when all rounds are over. */
  readonly round: number;
  /** Bit T is set once type T has been drawn in this round. */
  readonly drawnBits: number;
  /** Not 0 if the player has taken a draw of this round. */
  readonly taken: number;
}

export function crazyState(): CrazyState {
  const record = UserDataMgr.Ins.GetUserDataInfo(UserRecord.crazyLottery);
  return { round: record.GetData(0) + 1, drawnBits: record.GetData(1), taken: record.GetData(2) };
}

export const crazyRow = (round: number, type: number): s_crazy_lottery_item | undefined =>
  s_crazy_lottery.Ins.QueryByRound(round)?.find(({ sk_type }) => sk_type === type);

/** The first item of the highest quality. Items of quality 0 do not count. */
export function bestOf(packageId: number): { itemType: number; quality: number } {
  return s_gift.Ins.Query(packageId)
    .map(({ itemType }) => ({ itemType, quality: s_item_type.Ins.QueryQua(itemType) }))
    .reduce((best, one) => (one.quality > best.quality ? one : best), { itemType: 0, quality: 0 });
}
