/** The item type of ancient runes, whose number opens hero souls and caps them. */
export const AncientRuneType = 30009;
