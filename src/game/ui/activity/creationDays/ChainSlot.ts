/** The slots of the chain's user record. */
export enum ChainSlot {
  stage,
  /** The current day of the chain, from 1. */
  day,
  isDone,
  rechargedTenths,
  /** Bit 0 stands for day 1. */
  claimedBits,
  /** When the chain ends, as a timestamp in seconds. */
  end,
}
