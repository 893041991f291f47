/** The item type of ancient runes. The player needs some to open the hero souls, and their number limits how many souls he can have. */
export const AncientRuneType = 30009;
