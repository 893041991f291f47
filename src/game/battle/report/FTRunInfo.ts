import { CacheMgr } from '#core/base/CacheMgr';
import { FTBase, type FTInterface } from './FTBase';

/** One role runs to another one before the cast, to take the blow in its place. */
export class FTRunInfo extends FTBase implements FTInterface {
  sCamp = 0;
  sPos = 0;
  tCamp = 0;
  tPos = 0;
  bProtect = false;

  Clone(into: FTRunInfo = CacheMgr.Ins.New(FTRunInfo)): FTRunInfo {
    return Object.assign(into, this);
  }
}

/** Which places take part in a turn: a bit for each. */
export class FTPosFlag extends FTBase implements FTInterface {
  mHeroFlag = 0;
  mMonsFlag = 0;

  SetPosFlag(camp: number, pos: number): void {
    if (camp === 1) this.mHeroFlag |= 1 << pos;
    else this.mMonsFlag |= 1 << pos;
  }

  Clear(): void {
    this.mHeroFlag = this.mMonsFlag = 0;
  }

  Clone(into: FTPosFlag = CacheMgr.Ins.New(FTPosFlag)): FTPosFlag {
    return Object.assign(into, this);
  }

  override CAOnRelease(): void {
    this.Clear();
  }
}
