/** The activities around the eudemon arena. */
export const [ARENA_WELFARE, SPECIAL_PRICE, DAILY_PACKS, FIGHT_ORDER] = [2558, 10459, 2561, 2566];

export enum EUDEMON_FIGHT_ORDER_TASK_TYPE {
  eEFOTT_FIVE_ATTR = 1,
  eEFOTT_ACTIVE_LEV = 2,
  eEFOTT_POWER_LEV = 3,
  eEFOTT_PASSIVE_LEV = 4,
}

/** The slots of the fight order's record. `freeTaken` and `paidTaken` have a bit for each task, beginning with task 1. */
export const OrderSlot = { bought: 1, freeTaken: 2, paidTaken: 3 } as const;
