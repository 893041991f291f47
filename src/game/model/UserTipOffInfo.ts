const FOR_EVER = 0xffffffff;

/** The player's reports of others, and his talk ban. Times are in seconds. */
export class UserTipOffInfo {
  /** The number of reports that he has sent. */
  u32Num = 0;
  u32LastTime = 0;
  /** 0 if he may talk. */
  u64DisTalkEndTime = 0;

  IsDisTalkUnlimit(): boolean {
    return this.u64DisTalkEndTime === FOR_EVER;
  }

  /** A ban lasts until the server ends it. */
  get CanSpeak(): boolean {
    return this.u64DisTalkEndTime <= 0;
  }
}
