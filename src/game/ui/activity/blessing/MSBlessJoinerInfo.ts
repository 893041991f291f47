import { strFormat } from '#core/base/strings';
import type { RecordOf } from '#wire/layout';
import type { joiner } from '#wire/MsgPWAE';

const LONG_NAME = 440000074;
const SHORT_NAME = 560015578;

/** Somebody who has joined a round of the blessing raffle. */
export class MSBlessJoinerInfo {
  /** Not 0 if this joiner has won the round. */
  awardFlag = 0;
  growthVip = 0;
  lookFace = 0;
  lookFaceFrame = 0;
  pName = '';
  timeStamp = 0;
  serverid = 0;
  NameFrame = 0;

  parse(record: RecordOf<typeof joiner>): this {
    const { AwardFlag: awardFlag, GrowthVip: growthVip, LookFace: lookFace, LookFaceFrame: lookFaceFrame } = record;
    const { Name: pName, TimeStamp: timeStamp, serverid, NameFrame } = record;
    return Object.assign(this, { awardFlag, growthVip, lookFace, lookFaceFrame, pName, timeStamp, serverid, NameFrame });
  }

  /** The player's name with his server. */
  SName(isLong: boolean): string {
    return strFormat(isLong ? LONG_NAME : SHORT_NAME, Math.max(this.serverid % 1000, 1), this.pName);
  }
}
