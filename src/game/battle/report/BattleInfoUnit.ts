import { CacheMgr } from '#core/base/CacheMgr';
import type { BattleCard } from './BattleCard';
import { BattleInfoResItem } from './BattleInfoResItem';
import type { IBattleReport } from './IBattleReport';
import type { BattleEudemon, BtlExtEudemon, BtlExtInfo } from './sides';

/** Version of the form in which fights are stored. */
export const LOCAL_REPORT_VER = 1;

/** Values by position, in ascending order. */
export type ByPos<T> = Record<number, T>;
export type ByCamp<T> = Record<number, T>;

/** The number of rounds if the header does not set it. */
const ROUNDS = 5;

/** One fight: who stands on both sides, what happens, and what comes of it. */
export class BattleInfoUnit {
  mIdBattle = 0;
  mCamps: ByCamp<ByPos<BattleCard>> = { 1: {}, 2: {} };
  /** Eudemons by their number in the line-up, 1 to 5. */
  mECamps: ByCamp<ByPos<BattleEudemon>> = {};
  /** Further eudemons by position. */
  mExtEudemon: ByCamp<ByPos<BtlExtEudemon>> = {};
  mExtInfo: ByCamp<BtlExtInfo> = {};
  mTotalRoundCount = ROUNDS;
  /** Whether camp 1 has won. */
  mWin = false;
  /** Everything that happens, in its order. */
  mDeqData: IBattleReport[] = [];
  readonly mResItem = new BattleInfoResItem();
  mLocalReportVer = LOCAL_REPORT_VER;

  /** Lets go of everything but the numbers that the next header replaces. */
  Reset(): void {
    const pool = CacheMgr.Ins;
    this.mIdBattle = 0;
    for (const camp of [this.mCamps, this.mECamps, this.mExtEudemon]) for (const byPos of Object.values(camp)) pool.ClearObj(byPos);
    pool.ClearObj(this.mExtInfo);
    this.mCamps = { 1: {}, 2: {} };
    this.mECamps = {};
    this.mExtEudemon = {};
    this.mDeqData = [];
    this.mResItem.Reset();
  }
}
