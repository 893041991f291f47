import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';

/** The hours of a season's last day at which the fights end, the rewards are given, and the season ends. */
const CLOSE_HOUR = 22;
const REWARD_HOUR = 23;
const END_HOUR = 24;

/** An hour of a day, in milliseconds. `day` has the form YYMMDD or YYYYMMDD; 0 if there is none. */
const hourOf = (day: number, hour: number): number => day && timeOfYYMMDDHHMM(10_000 * day + 100 * hour);

/** A season of the cross-server arena. Its times are in milliseconds like `now`. */
export class CSArenaSeasonInfo {
  /** The number of the season; 0 if there is none. */
  nSeason = 0;
  nBeginDay = 0;
  nEndDay = 0;

  get begDate(): number {
    return hourOf(this.nBeginDay, 0);
  }
  get closeDate(): number {
    return hourOf(this.nEndDay, CLOSE_HOUR);
  }
  get rewardDate(): number {
    return hourOf(this.nEndDay, REWARD_HOUR);
  }
  get endDate(): number {
    return hourOf(this.nEndDay, END_HOUR);
  }
}
