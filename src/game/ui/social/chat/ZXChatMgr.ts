import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import type { parseFortuneCatInfoMsg } from '#wire/MsgVD';

export class ZXChatMgr {
  static get Ins(): ZXChatMgr {
    return singleton(this);
  }

  parseFortuneCatInfoMsg(_spin: ValueOf<typeof parseFortuneCatInfoMsg.body>): void {
    later('ZXChatMgr.parseFortuneCatInfoMsg');
  }

  parseRecvChatMsg(_buf: InBuffer): void {
    later('ZXChatMgr.parseRecvChatMsg');
  }

  parseServerPKPushInfo(_buf: InBuffer): void {
    later('ZXChatMgr.parseServerPKPushInfo');
  }

  parseServerPKPushInfoList(_buf: InBuffer): void {
    later('ZXChatMgr.parseServerPKPushInfoList');
  }
}
