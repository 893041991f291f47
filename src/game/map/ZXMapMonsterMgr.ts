/*
 * Only passes its own name to `later` when monster data arrives; the buffer stays unread.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXMapMonsterMgr {
  static get Ins(): ZXMapMonsterMgr {
    return singleton(this);
  }

  parseSGMapMonsterInfo(_buf: InBuffer): void {
    later('ZXMapMonsterMgr.parseSGMapMonsterInfo');
  }
}
