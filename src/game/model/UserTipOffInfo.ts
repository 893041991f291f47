const FOR_EVER = 0xffffffff;

/** The player's reports of others, and whether he may talk himself. Times are in seconds. */
export class UserTipOffInfo {
  /** Reports sent. */
  u32Num = 0;
  u32LastTime = 0;
  /** 0 for one who may talk. */
  u64DisTalkEndTime = 0;

  IsDisTalkUnlimit(): boolean {
    return this.u64DisTalkEndTime === FOR_EVER;
  }

  /** A ban lasts until the server says that it is over. */
  get CanSpeak(): boolean {
    return this.u64DisTalkEndTime <= 0;
  }
}
