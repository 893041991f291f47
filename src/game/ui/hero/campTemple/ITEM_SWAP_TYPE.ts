/** What a swap request is about. */
export enum ITEM_SWAP_TYPE {
  TIEM_SWAP_CARD = 1,
  TIEM_SWAP_TALISMAN = 2,
  TIEM_SWAP_TALENT = TIEM_SWAP_TALISMAN,
  /** A hero of many stars, in the fusion temple. */
  ITEM_SWAP_SPE_CARD = 3,
}
