import { CacheMgr } from '#core/base/CacheMgr';
import { FTBase, type FTInterface } from './FTBase';

/** Names a role by its camp and its place there. */
export class FTRolePos extends FTBase implements FTInterface {
  /** 1 on the left, 2 on the right, 0 for nobody. */
  mCamp = 0;
  mPos = 0;

  get Camp(): number {
    return this.mCamp;
  }
  get CampPos(): number {
    return this.mPos;
  }

  SetTo(camp: number, pos: number): void {
    this.mCamp = camp;
    this.mPos = pos;
  }

  EqualTo(camp: number, pos: number): boolean {
    return this.mCamp === camp && this.mPos === pos;
  }

  IsInited(): boolean {
    return this.mCamp !== 0;
  }

  Clear(): void {
    this.SetTo(0, 0);
  }

  Clone(into: FTRolePos = CacheMgr.Ins.New(FTRolePos)): FTRolePos {
    into.SetTo(this.mCamp, this.mPos);
    return into;
  }

  override CAOnRelease(): void {
    this.Clear();
  }
}
