import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZxUserSuperFlopMgr {
  static get Ins(): ZxUserSuperFlopMgr {
    return singleton(this);
  }

  parseUserSuperFlopAwardInfo(_buf: InBuffer): void {
    later('ZxUserSuperFlopMgr.parseUserSuperFlopAwardInfo');
  }

  parseUserSuperFlopGroupInfo(_buf: InBuffer): void {
    later('ZxUserSuperFlopMgr.parseUserSuperFlopGroupInfo');
  }

  parseUserSuperFlopGroupList(_buf: InBuffer): void {
    later('ZxUserSuperFlopMgr.parseUserSuperFlopGroupList');
  }
}
