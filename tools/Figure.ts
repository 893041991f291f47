/** What a benchmark measures: a value beside another of the same run, since times alone say more of the machine than of the code. */
export interface Figure {
  name: string;
  value: string;
  against: string;
  ratio: number;
  /** The most that the ratio should be, where that is settled. */
  limit?: number;
}
