/** The slots of the growth tasks' user record. Each holds a bit a day, that of day 1 first. */
export enum GrowthSlot {
  reached = 1,
  freeTaken = 2,
  achieved = 3,
  taskTaken = 4,
  /** Counts only together with `achieved`. */
  appendAchieved = 5,
  appendTaken = 6,
}
