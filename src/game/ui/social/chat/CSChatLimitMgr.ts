import { singleton } from '#core/host/singleton';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { UserData } from '#wire/UserData';

/** Counts how many lines the player sends to the chat between servers each day. The game server counts those of all other channels. */
export class CSChatLimitMgr {
  static get Ins(): CSChatLimitMgr {
    return singleton(this);
  }

  get sentToday(): number {
    return UserDataMgr.Ins.GetData(UserData.csChatLines);
  }

  /** Called when the chat server has answered the player's line. */
  OnCSChatRet(): void {
    UserDataMgr.Ins.SetData(UserData.csChatLines, this.sentToday + 1);
  }

  OnClear(): void {
    if (this.sentToday) UserDataMgr.Ins.SetData(UserData.csChatLines, 0);
  }
}
