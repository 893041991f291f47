import { singleton } from '#core/host/singleton';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { GetSrvOpenDay } from '#game/model/time';
import { UserDataMgr } from '#game/model/UserDataMgr';

/** Remembers on which day the player has last opened each notice, in his user data. Its dot returns the day after. */
export class PublicNoticeMgr {
  static get Ins(): PublicNoticeMgr {
    return singleton(this);
  }

  SetDate(key: number): void {
    if (UserDataMgr.Ins.SetData(key, GetSrvOpenDay())) ActInfoFlag.Ins.Notify();
  }

  HasCheck(key: number): boolean {
    return UserDataMgr.Ins.GetData(key) !== GetSrvOpenDay();
  }
}
