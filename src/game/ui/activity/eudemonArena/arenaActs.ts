/** The activities around the eudemon arena. */
export const [ARENA_WELFARE, SPECIAL_PRICE, DAILY_PACKS, FIGHT_ORDER] = [2558, 10459, 2561, 2566];

/** The buy type of the special offer's prices. */
export const SPECIAL_PRICES = 69;

export enum EUDEMON_FIGHT_ORDER_TASK_TYPE {
  eEFOTT_FIVE_ATTR = 1,
  eEFOTT_ACTIVE_LEV = 2,
  eEFOTT_POWER_LEV = 3,
  eEFOTT_PASSIVE_LEV = 4,
}

/** The slots of the fight order's record. Those of rewards have a bit for each task, from task 1 on. */
export const OrderSlot = { bought: 1, freeTaken: 2, paidTaken: 3 } as const;
