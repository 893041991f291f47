const SLOTS = 7;

/** Seven numbers that a feature of the server stores for the player. */
export class UserDataInfo {
  arrData: readonly number[] = [];

  constructor(readonly nType = 0) {}

  /** 0 for a slot that was never set. */
  GetData(slot: number): number {
    return this.arrData[slot % SLOTS] ?? 0;
  }
}
