/** The conditions for joining a guild. */
export interface JoinRule {
  /** The battle power that an applicant needs; 0 for none. */
  readonly power: number;
  readonly needsApproval: boolean;
}

/** Players type a battle power in these units. */
export const POWER_UNIT = 10_000;
export const MOST_NEEDED_POWER = 99_999 * POWER_UNIT;
