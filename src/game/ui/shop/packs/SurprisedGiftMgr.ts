import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class SurprisedGiftMgr {
  static get Ins(): SurprisedGiftMgr {
    return singleton(this);
  }

  SetInfo(_buf: InBuffer): void {
    later('SurprisedGiftMgr.SetInfo');
  }

  SetInfoList(_buf: InBuffer): void {
    later('SurprisedGiftMgr.SetInfoList');
  }

  /** In seconds; 0 for no offer. */
  GetEndTm(): number {
    later('SurprisedGiftMgr.GetEndTm');
    return 0;
  }
}
