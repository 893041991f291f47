/** The rounds of the tournament in this week, and the countdown for the current one. */
import { strFormat, strGet } from '#core/base/strings';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { thisWeekAt } from '#game/model/time';
import { getTimeLeft2Str } from '#game/model/timeTexts';

export const QUARTERFINALS = 8;
export const SEMIFINALS = 9;
export const FINAL = 10;

const OVER = 320000126;
const BEGINS_IN = 320000127;
const ENDS_IN = 320000128;

/** The phases of a round: the field with the time at which the phase ends, its name, and the text of its countdown. */
const PHASES = [
  ['begin', 320000123, BEGINS_IN],
  ['end', 320000124, ENDS_IN],
  ['extra', 320000125, ENDS_IN],
] as const;

/** Times are in milliseconds like `now`. */
export interface ScheduledRound {
  readonly round: number;
  readonly day: number;
  readonly begin: number;
  readonly end: number;
  readonly extra: number;
}

export interface RoundTime {
  readonly name: string;
  readonly step: string;
  readonly left: string;
}

export const thisWeeksRounds = (): ScheduledRound[] =>
  Object.values(ZX_GLOBAL.PKMASTER_OPEN).map(({ round, day, begin, end, extra }) => ({
    round,
    day,
    begin: thisWeekAt(day, begin),
    end: thisWeekAt(day, end),
    extra: thisWeekAt(day, end + extra),
  }));

export function roundTimeAt(rounds: readonly ScheduledRound[], now: number): RoundTime {
  for (const entry of rounds)
    for (const [mark, phase, left] of PHASES) {
      if (now >= entry[mark]) continue;
      return {
        name: ZX_GLOBAL.PKMasterGetRoundName(entry.round),
        step: strGet(phase),
        left: strFormat(left, getTimeLeft2Str(entry[mark] - now)),
      };
    }
  return { name: strGet(OVER), step: '', left: '' };
}
