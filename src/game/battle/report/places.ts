/** Enemies' places in a report begin behind this one. */
export const FORMATION_MONS_POS_ADD = 50;
/** Eudemons stand behind this place, in the order of their line-up. */
export const FORMATION_EUDEMON_POS = 21;
export const FORMATION_EUDEMON_POS_FIRST = 22;
export const FORMATION_EUDEMON_POS_END = 26;

/** Camp 1 is the player's or the attacker's, on the left. */
export type Camp = 1 | 2;
export const CAMPS: readonly Camp[] = [1, 2];

/** Reports name a fighter by one number: his place, and 50 more for the enemy. */
export const campOf = (pos: number): Camp => (pos > FORMATION_MONS_POS_ADD ? 2 : 1);
export const slotOf = (pos: number): number => pos % FORMATION_MONS_POS_ADD;
export const wirePos = (camp: number, slot: number): number => (camp === 2 ? slot + FORMATION_MONS_POS_ADD : slot);
