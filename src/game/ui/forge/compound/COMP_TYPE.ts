/** The tabs of the forge, as its buttons are numbered. */
export enum COMP_TYPE {
  none = -1,
  equip = 0,
  rune = 1,
  talent = 2,
  talent_up = 3,
  talent_star = 4,
  talent_switch = 5,
  runeEssence = 6,
  essense = 7,
}
