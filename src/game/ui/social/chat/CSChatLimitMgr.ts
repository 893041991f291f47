import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class CSChatLimitMgr {
  static get Ins(): CSChatLimitMgr {
    return singleton(this);
  }

  /** A new day has begun. */
  OnClear(): void {
    later('CSChatLimitMgr.OnClear');
  }

  OnCSChatRet(): void {
    later('CSChatLimitMgr.OnCSChatRet');
  }
}
