export enum WICKED_EQUIP_MAKE_TYPE {
  eWEMT_NORMAL = 1,
  eWEMT_SENIOR_UNBIND = 2,
  eWEMT_SENIOR_BINDING = 3,
}

/** Make slots are numbered from 1. */
export const MAKE_SLOTS = 6;

export interface WickedEquipMakeInfo {
  pos: number;
  /** 0 while the slot is idle. */
  idRecipe: number;
  makeType: WICKED_EQUIP_MAKE_TYPE;
  /** Server seconds. */
  endTime: number;
}

/** How far the gifts of a recipe are. */
export interface WickedEquipRecipeInfo {
  idRecipe: number;
  /** The threshold of the last gift that was claimed. */
  getVal: number;
  /** The progress reached. */
  curVal: number;
}
