export enum VowOperation {
  none = 0,
  choose = 1,
  vow = 2,
  receive = 3,
}

/** The player's wish for a talent. */
export class UserTalentVowInfo {
  /** The wished talent; 0 while none is chosen. The steps of the reward are those of its group. */
  vowType = 0;
  vowVal = 0;
  /** How many vows were made today. */
  vowNum = 0;
  /** How many steps of the reward were received. */
  receiveIdx = 0;
}
