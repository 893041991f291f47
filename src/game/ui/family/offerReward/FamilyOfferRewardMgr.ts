import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class FamilyOfferRewardMgr {
  static get Ins(): FamilyOfferRewardMgr {
    return singleton(this);
  }

  /** The first day of the server after the running period of tasks. */
  GetEndDay(): number {
    later('FamilyOfferRewardMgr.GetEndDay');
    return 0;
  }

  ParseLeagueActGetedLogList(_buf: InBuffer): void {
    later('FamilyOfferRewardMgr.ParseLeagueActGetedLogList');
  }

  ParseLeagueActInfoList(_buf: InBuffer): void {
    later('FamilyOfferRewardMgr.ParseLeagueActInfoList');
  }

  ParseUserLeagueActList(_buf: InBuffer): void {
    later('FamilyOfferRewardMgr.ParseUserLeagueActList');
  }
}
