import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXServerPKMgr {
  static get Ins(): ZXServerPKMgr {
    return singleton(this);
  }

  parsePKGuessInfo(_buf: InBuffer): void {
    later('ZXServerPKMgr.parsePKGuessInfo');
  }

  parsePKGuessLogInfo(_buf: InBuffer): void {
    later('ZXServerPKMgr.parsePKGuessLogInfo');
  }

  parsePKGuessNumInfo(_buf: InBuffer): void {
    later('ZXServerPKMgr.parsePKGuessNumInfo');
  }

  parseServerPkGuessLogList(_buf: InBuffer): void {
    later('ZXServerPKMgr.parseServerPkGuessLogList');
  }

  parseServerPkMatchInfoList(_buf: InBuffer): void {
    later('ZXServerPKMgr.parseServerPkMatchInfoList');
  }

  parseServerPkQueryQualificationInfoRet(_buf: InBuffer): void {
    later('ZXServerPKMgr.parseServerPkQueryQualificationInfoRet');
  }

  StartProcess(): void {
    later('ZXServerPKMgr.StartProcess');
  }
}
