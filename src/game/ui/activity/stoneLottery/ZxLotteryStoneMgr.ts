import { singleton } from '#core/host/singleton';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { UserRecord } from '#wire/UserRecord';

export enum Lottery_STONE_TYPE {
  eLST_SUN = 1,
  eLST_MOON = 2,
  eLST_STAR = 3,
  eLST_XIU = 4,
  eLST_NIGHT = 5,
  eLST_SPIRIT = 6,
  BEN = eLST_SUN,
  END = eLST_SPIRIT,
}

/** The slot whose decimal digits are the stars of the stones, from the units up: 352141 gives the sun 1 and the moon 4. */
const STARS_SLOT = 5;

/** The stars of the six stones of the stone lottery. */
export class ZxLotteryStoneMgr {
  static get Ins(): ZxLotteryStoneMgr {
    return singleton(this);
  }

  GetStarLev(stone: number): number {
    if (stone < Lottery_STONE_TYPE.BEN || stone > Lottery_STONE_TYPE.END) return 0;
    return Math.floor(UserDataMgr.Ins.GetUserDataInfo(UserRecord.stoneLottery).GetData(STARS_SLOT) / 10 ** (stone - 1)) % 10;
  }

  GetMinStartNum(): number {
    return Math.min(...this.stars);
  }

  GetMaxStartNum(): number {
    return Math.max(...this.stars);
  }

  /** The first of the stones with the fewest stars. */
  GetMinStart(): number {
    return this.stars.indexOf(this.GetMinStartNum()) + 1;
  }

  private get stars(): number[] {
    return Array.from({ length: Lottery_STONE_TYPE.END }, (_, i) => this.GetStarLev(i + 1));
  }
}
