import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class TalentRobMgr {
  static get Ins(): TalentRobMgr {
    return singleton(this);
  }

  ParseTalentChipInfo(_buf: InBuffer): void {
    later('TalentRobMgr.ParseTalentChipInfo');
  }

  ParseTalentRobTargetInfo(_buf: InBuffer): void {
    later('TalentRobMgr.ParseTalentRobTargetInfo');
  }
}
