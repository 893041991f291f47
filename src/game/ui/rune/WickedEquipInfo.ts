/** A piece of wicked equipment, as far as the bag shows it. */
export interface WickedEquipInfo {
  readonly idEquip: number;
  readonly itemType: number;
  /** The hero who wears it; 0 for none. */
  readonly idOwner: number;
  readonly idSuit: number;
}
