import { s_growth_task_gift } from '#game/data/tables/s_growth_task_gift';
import { s_puzzle_gift } from '#game/data/tables/s_puzzle_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { ActInfo } from '#game/model/ActInfo';
import { BitTest } from '#game/model/bits';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { mayEnterArena } from '#game/ui/eudemon/store/arena';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { HOUR_MS } from '#platform/time/durations';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { UserRecord } from '#wire/UserRecord';
import { holds, msToEnd, runningInfo } from './actDots';

export const PUZZLE = 693;

const slotsOf = (type: number) => (slot: number) => UserDataMgr.Ins.GetUserDataInfo(type).GetData(slot);

/** Makes a check that holds only while the activity is known and has not ended. */
const whileRunning = (actId: number, check: (info: ActInfo) => boolean) => (): boolean => {
  const info = runningInfo(actId);
  return !!info && check(info);
};

/** Whether the player has entered no eudemon yet, and has one that may take part. */
const CheckEudemonArena = (arena: ActInfo): boolean =>
  !arena.i64FlagExtra1 && ZxEudemonMgr.Ins.all.some((eudemon) => mayEnterArena(eudemon, arena));

/** In the last hour nobody can throw the dice, so there is no dot. */
const CheckDiceGame = (info: ActInfo): boolean => msToEnd(info) > HOUR_MS && slotsOf(UserRecord.diceGame)(1) > 0;

/**
 * Each slot has a bit for every day. Slots 1 and 2 say whether the free gift was reached and claimed, 3 and 4 the same of the task, 5 and 6
 * of the task's extra. Only players who have recharged can claim the gifts of tasks.
 */
function ChechkGrowthTaskGift(): boolean {
  const slot = slotsOf(UserRecord.growthTasks);
  const hasRecharged = holds(Attr.rechargeTotal, 1);
  return Array.from({ length: s_growth_task_gift.Ins.length }).some((_, day) => {
    const bit = (n: number) => BitTest(slot(n), day);
    return (bit(1) && !bit(2)) || (hasRecharged && bit(3) && (!bit(4) || (bit(5) && !bit(6))));
  });
}

function CheckHoildayPuzzle(): boolean {
  const slot = slotsOf(UserRecord.puzzleGift);
  if (slot(5) > 0) return true;
  if (!slot(1) || !slot(2)) return !slot(4);
  const pieces = Object.values(s_puzzle_gift.Ins.QueryAll());
  const covered = pieces.filter(({ sk_id }) => !BitTest(slot(3), sk_id - 1));
  return covered.length ? covered.some(({ sk_cost_item, sk_cost_num }) => holds(sk_cost_item, sk_cost_num)) : pieces.length > 0;
}

function CheckStoneLottery(): boolean {
  const slot = slotsOf(UserRecord.stoneLottery);
  return (
    (!!slot(1) && slot(2) >= ZX_GLOBAL.STONE_LOTTERY_MAX_STAR) || holds(Item.wheelToken, ZX_GLOBAL.GetLotteryStoneStarToItemNum(slot(2)))
  );
}

const CheckStoneTh = (): boolean => slotsOf(UserRecord.stoneLottery)(4) < ZX_GLOBAL.STONE_LOTTERY_BUY_DISCOUNT_TIMES;

const CheckMagicLottery = (): boolean => !slotsOf(UserRecord.magicCall)(1) && holds(Item.callingStone, 1);

/** Checks that replace the dots of an activity's claimable lines, by activity. They are only called while it is open. */
export const actChecks = new Map<number, () => boolean>([
  [2555, whileRunning(2555, CheckEudemonArena)],
  [2565, whileRunning(2565, CheckDiceGame)],
  [4431, ChechkGrowthTaskGift],
  [PUZZLE, whileRunning(PUZZLE, CheckHoildayPuzzle)],
  [Act.stoneLottery, whileRunning(Act.stoneLottery, CheckStoneLottery)],
  [Act.magicCall, whileRunning(Act.magicCall, CheckMagicLottery)],
  [LocalAct.stoneShop, whileRunning(Act.stoneLottery, CheckStoneTh)],
]);

/** The activities whose checks read each type of `UserRecord`. */
export const readersOfRecord: Readonly<Record<number, readonly number[] | undefined>> = {
  [UserRecord.puzzleGift]: [PUZZLE],
  [UserRecord.stoneLottery]: [Act.stoneLottery, LocalAct.stoneShop],
  [UserRecord.magicCall]: [Act.magicCall, LocalAct.stoneShop],
  [UserRecord.diceGame]: [2565],
  [UserRecord.growthTasks]: [4431],
  // The pages of these compute the dots themselves.
  [UserRecord.eudemonFightOrder]: [],
  [UserRecord.wishFightOrder]: [],
  [UserRecord.combatFightOrder]: [],
  [UserRecord.activePass]: [],
  [UserRecord.cycleFightOrder]: [],
};
