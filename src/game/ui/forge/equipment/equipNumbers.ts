export const EQUIP_POSITIONS = [1, 2, 3, 4];

/** The item type that stands for any piece of a position and a star. */
export const previewType = (position: number, star: number): number => 6000 + 100 * position + star - 1;

/** Refining turns five pieces of the last compounded star into one of the first god star. */
export const REFINING = { pieces: 5, from: 29, to: 30 } as const;

export const CompoundPrivilege = { criticalChance: 90, criticalStars: 91, automatic: 512 } as const;
