import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class ZXCSChatMgr {
  static get Ins(): ZXCSChatMgr {
    return singleton(this);
  }

  GetMaxId(): number {
    later('ZXCSChatMgr.GetMaxId');
    return 0;
  }

  OnChat(_message: object): void {
    later('ZXCSChatMgr.OnChat');
  }

  ParseMsgList(_list: { msgs: readonly object[] }): void {
    later('ZXCSChatMgr.ParseMsgList');
  }

  SetNeedRefresh(_reply: unknown): void {
    later('ZXCSChatMgr.SetNeedRefresh');
  }
}
