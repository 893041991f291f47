/** A piece of wicked equipment, as far as others show it. */
export interface WickedEquipInfo {
  readonly idEquip: number;
  readonly itemType: number;
  /** The hero who wears it; 0 for none. */
  readonly idOwner: number;
  readonly idSuit: number;
  readonly score?: number;
  /** It cannot be traded. */
  readonly bind?: boolean;
  /** Item types of its inscriptions; 0 for an empty place. */
  readonly arrInscriptio?: readonly number[];
  /** Places for them. */
  readonly inscriptionNum?: number;
}
