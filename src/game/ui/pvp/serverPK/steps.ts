/** The steps of the server PK during a week. Times are in milliseconds like `now`. */
import { strFormat, strGet } from '#core/base/strings';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { thisWeekAt } from '#game/model/time';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { HOUR_S, WEEK_MS } from '#platform/time/durations';
import { atWeekTime } from '../guessing/weekTimes';
import { roundName } from './words';

export const SATURDAY = 6;
const CLOSING_S = 23 * HOUR_S;

export enum Step {
  betweenRounds,
  beforeMatching,
  matched,
  preparing,
  guessing,
  decided,
  closed,
  notQualified,
}

interface RoundTimes {
  readonly round: number;
  readonly begin: number;
  readonly preEnd: number;
  readonly guessEnd: number;
}

export interface WeekTable {
  /** The final comes first. */
  readonly rounds: readonly RoundTimes[];
  /** When the server is given its opponent. */
  readonly match: number;
  /** When the first round begins, and when the final ends. */
  readonly readyBeg: number;
  readonly guessEnd: number;
  readonly close: number;
}

export function thisWeeksTable(): WeekTable {
  const rounds = Object.entries(ZX_GLOBAL.ServerPKRoundTime).map(([round, { begin, preEnd, guessEnd }]) => ({
    round: Number(round),
    begin: thisWeekAt(SATURDAY, begin),
    preEnd: thisWeekAt(SATURDAY, preEnd),
    guessEnd: thisWeekAt(SATURDAY, guessEnd),
  }));
  return {
    rounds,
    match: atWeekTime(ZX_GLOBAL.SERVER_PK_SVR_MATCH_TIME),
    readyBeg: rounds.at(-1)?.begin ?? 0,
    guessEnd: rounds.at(0)?.guessEnd ?? 0,
    close: thisWeekAt(SATURDAY, CLOSING_S),
  };
}

/** The current step. `round` is set only while a round is running. */
export function stepAt(table: WeekTable, now: number, isQualified: boolean): { step: Step; round?: number } {
  if (now >= table.close) return { step: Step.closed };
  if (now < table.match) return { step: Step.beforeMatching };
  if (!isQualified) return { step: Step.notQualified };
  if (now < table.readyBeg) return { step: Step.matched };
  if (now >= table.guessEnd) return { step: Step.decided };
  const current = table.rounds.find(({ begin, guessEnd }) => begin <= now && now < guessEnd);
  return current ? { step: now < current.preEnd ? Step.preparing : Step.guessing, round: current.round } : { step: Step.betweenRounds };
}

/** The round whose guesses have closed last; 0 before the first. */
export const endedRoundAt = ({ rounds }: WeekTable, now: number): number => rounds.find(({ guessEnd }) => guessEnd <= now)?.round ?? 0;

export interface RoundTime {
  readonly name: string;
  readonly step: string;
  readonly left: string;
  readonly isEnd: boolean;
}

const TOURNAMENT = 440000228;
/** Text ids for each step: its name, and the text with the time that is left. */
const WORDS = {
  waiting: [440000218, 440000219],
  matched: [440000220, 440000221],
  preparing: [440000222, 440000229],
  guessing: [440000223, 440000230],
} as const;

/** The texts of the countdown that the windows show. */
export function roundTimeAt(table: WeekTable, now: number, step: Step, round: number): RoundTime {
  const lines = (name: string, [stepText, leftText]: readonly number[], until: number | undefined): RoundTime => ({
    name,
    step: strGet(stepText),
    left: until === undefined ? '' : strFormat(leftText, getTimeLeft2Str(Math.max(until - now, 0))),
    isEnd: step === Step.decided || step === Step.closed,
  });
  const times = table.rounds.find((one) => one.round === round);
  if (step === Step.preparing) return lines(roundName(round), WORDS.preparing, times?.preEnd);
  if (step === Step.guessing) return lines(roundName(round), WORDS.guessing, times?.guessEnd);
  if (step === Step.matched) return lines(strGet(TOURNAMENT), WORDS.matched, table.readyBeg);
  return lines(strGet(TOURNAMENT), WORDS.waiting, step === Step.beforeMatching ? table.match : table.match + WEEK_MS);
}
