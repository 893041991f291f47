import { Item } from '#wire/Item';

/** The item that keeps a skill from losing a level when an upgrade fails, by skill slot and the skill's level. */
const protection: Record<number, readonly { from: number; to: number; itemType: number }[]> = {
  1: [{ from: 3, to: 7, itemType: Item.greaterSeal }],
  2: [
    { from: 3, to: 6, itemType: Item.lesserSeal },
    { from: 7, to: 7, itemType: Item.greaterSeal },
  ],
};

const levels = [1, 2, 3, 4, 5, 6, 7, 8];

export const eudemonConstants = {
  /** Returns nothing where the upgrade cannot be protected. */
  GetEudemonUpSkillCostProtectNum(slot: number, level: number): { itemType: number; itemNum: number } | undefined {
    const found = protection[slot]?.find(({ from, to }) => level >= from && level <= to);
    return found && { itemType: found.itemType, itemNum: 1 };
  },

  // Filter options in the list of eudemons to swallow. 0 stands for all (-1 for the quality), 100 for those without such a skill.
  EU_POWER_LEV: [0, ...levels] as readonly number[],
  EU_PASSIVE_LEV: [0, ...levels, 100] as readonly number[],
  EU_ACTIVE_QUA: [-1, 1, 2, 3, 4, 5] as readonly number[],
  EU_ACTIVE_LEV: [0, ...levels, 100] as readonly number[],

  /** The pause between the appearance of a new eudemon's slot and of the eudemon in it, in milliseconds. */
  EUDMEON_AWARD_TIME_OUT: 300,
};
