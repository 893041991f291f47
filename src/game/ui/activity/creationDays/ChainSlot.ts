/** The slots of the chain's user record. */
export enum ChainSlot {
  stage,
  /** From 1. */
  day,
  isDone,
  rechargedTenths,
  /** Bit 0 stands for day 1. */
  claimedBits,
  /** A stamp in seconds. */
  end,
}
