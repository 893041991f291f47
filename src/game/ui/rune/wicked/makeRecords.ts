export enum WICKED_EQUIP_MAKE_TYPE {
  eWEMT_NORMAL = 1,
  eWEMT_SENIOR_UNBIND = 2,
  eWEMT_SENIOR_BINDING = 3,
}

/** The number of slots in which equipment can be made. They are numbered from 1. */
export const MAKE_SLOTS = 6;

export interface WickedEquipMakeInfo {
  pos: number;
  /** The recipe that is being made in the slot; 0 for none. */
  idRecipe: number;
  makeType: WICKED_EQUIP_MAKE_TYPE;
  /** When the piece is finished, in seconds of server time. */
  endTime: number;
}

/** The player's progress towards the gifts of a recipe. */
export interface WickedEquipRecipeInfo {
  idRecipe: number;
  /** The progress that the last claimed gift has required. */
  getVal: number;
  /** The present progress. */
  curVal: number;
}
