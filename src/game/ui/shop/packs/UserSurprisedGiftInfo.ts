import { s_surprised_gift } from '#game/data/tables/s_surprised_gift';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { SECOND_MS } from '#platform/time/durations';

/** One surprise offer. */
export class UserSurprisedGiftInfo {
  idGift = 0;
  /** The gift's id in `s_surprised_gift`. */
  nGiftId = 0;
  /** When the offer ends, in seconds of server time. */
  nEndTime = 0;
  nBuyAmount = 0;

  /** Whether the player can still buy it: it has not ended and its limit is not reached. Without a row in the table it has no limit. */
  IsOpen(): boolean {
    const row = s_surprised_gift.Ins.Query(this.nGiftId);
    return (!row || row.sk_limit_num > this.nBuyAmount) && TimeSeviceGet.Ins.now <= this.nEndTime * SECOND_MS;
  }
}
