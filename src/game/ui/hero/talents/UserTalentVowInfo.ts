export enum VowOperation {
  none = 0,
  choose = 1,
  vow = 2,
  receive = 3,
}

/** The player's wish for a talent. */
export class UserTalentVowInfo {
  /** The talent whose group lists the steps of the reward; 0 while none is chosen. */
  vowType = 0;
  vowVal = 0;
  /** Vows made today. */
  vowNum = 0;
  /** Steps received so far. */
  receiveIdx = 0;
}
