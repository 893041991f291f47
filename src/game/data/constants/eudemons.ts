/** An item that keeps a eudemon's skill from falling back, by the level it has; from `from` on. */
const protection: Record<number, readonly { from: number; to: number; itemType: number }[]> = {
  1: [{ from: 3, to: 7, itemType: 298 }],
  2: [
    { from: 3, to: 6, itemType: 299 },
    { from: 7, to: 7, itemType: 298 },
  ],
};

const levels = [1, 2, 3, 4, 5, 6, 7, 8];

export const eudemonConstants = {
  /** None where no protection is offered. */
  GetEudemonUpSkillCostProtectNum(slot: number, level: number): { itemType: number; itemNum: number } | undefined {
    const found = protection[slot]?.find(({ from, to }) => level >= from && level <= to);
    return found && { itemType: found.itemType, itemNum: 1 };
  },

  // Choices of the filters for eudemons to swallow. 0 (-1 for a quality) is all, 100 those without such a skill.
  EU_POWER_LEV: [0, ...levels] as readonly number[],
  EU_PASSIVE_LEV: [0, ...levels, 100] as readonly number[],
  EU_ACTIVE_QUA: [-1, 1, 2, 3, 4, 5] as readonly number[],
  EU_ACTIVE_LEV: [0, ...levels, 100] as readonly number[],

  /** Between a new eudemon's place and its entry, in milliseconds. */
  EUDMEON_AWARD_TIME_OUT: 300,
};
