/** The first number of `CreateOperateAct` for an activity of login days; the second is the day's line. */
export const DayOperation = {
  claim: 1,
  buyBack: 2,
} as const;
