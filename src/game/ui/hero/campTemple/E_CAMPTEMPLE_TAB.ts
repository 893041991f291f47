/**
 * The tabs of the temple; the values index its buttons and rule texts.
 */
export enum E_CAMPTEMPLE_TAB {
  Lottery = 0,
  Swap = 1,
}
