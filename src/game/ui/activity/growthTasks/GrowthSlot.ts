/** The slots of the growth tasks' user record. Each has a bit for every day, and bit 0 stands for day 1. */
export enum GrowthSlot {
  reached = 1,
  freeTaken = 2,
  achieved = 3,
  taskTaken = 4,
  /** Counts only together with `achieved`. */
  appendAchieved = 5,
  appendTaken = 6,
}
