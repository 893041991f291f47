/** `param1` of `CreateOperateAct` for activities with login days. `param2` is the id of the day's reward line. */
export const DayOperation = {
  claim: 1,
  buyBack: 2,
} as const;
