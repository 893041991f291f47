import { singleton } from '#core/host/singleton';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { UserData } from '#wire/UserData';

/** Counts the day's lines between servers. They do not pass the game server, which counts all others. */
export class CSChatLimitMgr {
  static get Ins(): CSChatLimitMgr {
    return singleton(this);
  }

  get sentToday(): number {
    return UserDataMgr.Ins.GetData(UserData.csChatLines);
  }

  /** Called when the chat server has answered a line. */
  OnCSChatRet(): void {
    UserDataMgr.Ins.SetData(UserData.csChatLines, this.sentToday + 1);
  }

  /** Called when a new day has begun. */
  OnClear(): void {
    if (this.sentToday) UserDataMgr.Ins.SetData(UserData.csChatLines, 0);
  }
}
