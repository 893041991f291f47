import { s_surprised_gift } from '#game/data/tables/s_surprised_gift';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { SECOND_MS } from '#platform/time/durations';

/** One surprise offer. */
export class UserSurprisedGiftInfo {
  idGift = 0;
  /** Its row of `s_surprised_gift`. */
  nGiftId = 0;
  /** A stamp of the server, in seconds. */
  nEndTime = 0;
  nBuyAmount = 0;

  /** Whether it has not run out and is not bought out. An offer without a row has no limit. */
  IsOpen(): boolean {
    const row = s_surprised_gift.Ins.Query(this.nGiftId);
    return (!row || row.sk_limit_num > this.nBuyAmount) && TimeSeviceGet.Ins.now <= this.nEndTime * SECOND_MS;
  }
}
