/*
 * Keeps the red dots of the friends window under the keys of `FriendDot`. `DoUpdate` asks
 * `FriendMgr` for applicants and for the next friend to receive from or give to, and replaces the
 * whole record that `GetFlag` and `AllFlag` read.
 */
import { singleton } from '#core/host/singleton';
import { FriendStatus } from '#game/ui/social/friends/FriendInfo';
import { FriendMgr } from '#game/ui/social/friends/FriendMgr';
import { Func } from '#wire/Func';
import { FuncOpen } from '../check';
import { ZXFlagBase } from '../ZXFlagBase';

export const FriendDot = { applicant: 0, toReceive: 1, toGive: 2 } as const;

/** The red dots of the friends window: somebody wants to be a friend, or vitality can be received or given. */
export class FriendFlag extends ZXFlagBase {
  static get Ins(): FriendFlag {
    return singleton(this);
  }

  private _flagObj: Readonly<Record<number, boolean>> = {};

  get AllFlag(): boolean {
    return this.GetObjFlag(this._flagObj);
  }

  GetFlag(key: number): boolean {
    return this._flagObj[key] ?? false;
  }

  override Init(): boolean {
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    // While the function is closed the record is left untouched, so it stays empty if nothing was
    // computed before.
    if (!FuncOpen(Func.friends)) return;
    const friends = FriendMgr.Ins;
    this._flagObj = {
      [FriendDot.applicant]: friends.withStatus(FriendStatus.applicant).length > 0,
      [FriendDot.toReceive]: !!friends.nextToReceive,
      [FriendDot.toGive]: !!friends.nextToGive,
    };
  }

  /**
   * Without this, the dots of the previous login would remain whenever `DoUpdate` returns early.
   */
  ReloginClearData(): void {
    this._flagObj = {};
  }
}
