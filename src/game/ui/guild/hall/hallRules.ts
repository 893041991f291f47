/** The three ways to build, in the hall of a guild and in that of a family. */
export enum E_LEAGUE_PRAY_TYPE {
  eLPT_1 = 1,
  eLPT_2 = 2,
  /** The senior build. */
  eLPT_3 = 3,
}

/** The VIP privilege that allows the senior build. */
export const SENIOR_BUILD = 61;
/** The settings of the salary are in ten-thousandths. */
const WHOLE = 10_000;

export interface WeekOfWork {
  /** The build values of the week. */
  readonly guildValue: number;
  readonly ownValue: number;
  /** How many members the guild can have. */
  readonly places: number;
  readonly jobFactor: number;
  readonly setting: (name: string) => number;
}

/** The week's salary of a member, in diamonds. */
export function salaryOf({ guildValue, ownValue, places, jobFactor, setting }: WeekOfWork): number {
  const shared = ((guildValue / places) * jobFactor * setting('GUILD_SALARY_GUILD_COEFFICIENT')) / WHOLE;
  return Math.floor(shared + (ownValue * setting('GUILD_SALARY_USER_AWARD_COEFFICIENT')) / WHOLE);
}
