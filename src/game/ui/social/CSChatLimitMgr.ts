/*
 * Hands the name of its one handler to `later` when called.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class CSChatLimitMgr {
  static get Ins(): CSChatLimitMgr {
    return singleton(this);
  }

  OnCSChatRet(): void {
    later('CSChatLimitMgr.OnCSChatRet');
  }
}
