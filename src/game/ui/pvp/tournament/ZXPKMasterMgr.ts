import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXPKMasterMgr {
  static get Ins(): ZXPKMasterMgr {
    return singleton(this);
  }

  parseCHAMPION_BATTLE_LIST(_buf: InBuffer): void {
    later('ZXPKMasterMgr.parseCHAMPION_BATTLE_LIST');
  }

  parseCHAMPION_LIST(_buf: InBuffer): void {
    later('ZXPKMasterMgr.parseCHAMPION_LIST');
  }

  parseGUESS_INFO(_buf: InBuffer): void {
    later('ZXPKMasterMgr.parseGUESS_INFO');
  }

  parseGUESS_LIST(_buf: InBuffer): void {
    later('ZXPKMasterMgr.parseGUESS_LIST');
  }

  parsePosInfoList(_buf: InBuffer): void {
    later('ZXPKMasterMgr.parsePosInfoList');
  }

  parseSYS_CHAMPION_INFO(_buf: InBuffer): void {
    later('ZXPKMasterMgr.parseSYS_CHAMPION_INFO');
  }

  parseUSER_GUESS_INFO(_buf: InBuffer): void {
    later('ZXPKMasterMgr.parseUSER_GUESS_INFO');
  }

  parseUSER_GUESS_LOG_INFO(_buf: InBuffer): void {
    later('ZXPKMasterMgr.parseUSER_GUESS_LOG_INFO');
  }

  parseUSER_GUESS_LOG_LIST(_buf: InBuffer): void {
    later('ZXPKMasterMgr.parseUSER_GUESS_LOG_LIST');
  }

  parseUSER_GUESS_RET(_buf: InBuffer): void {
    later('ZXPKMasterMgr.parseUSER_GUESS_RET');
  }
}
