export class AcrData_WeekFund {
  /** The weekly funds. */
  static readonly ArrAct: readonly number[] = [142, 143, 144, 145];
}
