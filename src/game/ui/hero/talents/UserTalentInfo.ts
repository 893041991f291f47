/** A talent of the player, as far as the bag shows it. */
export interface UserTalentInfo {
  readonly idTalent: number;
  /** Its item type. */
  readonly nType: number;
  /** The hero who has it; 0 for none. */
  readonly idOwner: number;
  readonly u8Quality: number;
  readonly u16Lev: number;
  readonly u8Star: number;
  /** The quality that is shown. */
  readonly ShowQua: number;
}
