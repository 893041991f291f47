import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class TreasureMgr {
  static get Ins(): TreasureMgr {
    return singleton(this);
  }

  parseNationalTreasure(_buf: InBuffer): void {
    later('TreasureMgr.parseNationalTreasure');
  }

  parseUserTreasureInfo(_buf: InBuffer): void {
    later('TreasureMgr.parseUserTreasureInfo');
  }
}
