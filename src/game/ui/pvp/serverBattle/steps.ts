/** The steps of the server battle during a week. Times are in milliseconds like `now`. */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { atWeekTime } from '../guessing/weekTimes';

export enum Step {
  idle = 0,
  registration = 1,
  matching = 2,
  announced = 3,
  settingCards = 4,
  guessing = 5,
  battle = 6,
  over = 7,
}

export interface ServerBattleRoundTimes {
  readonly round: number;
  readonly setcard: number;
  readonly guess: number;
  readonly battle: number;
  readonly end: number;
}

export const thisWeeksRounds = (): ServerBattleRoundTimes[] =>
  ZX_GLOBAL.SERVER_BATTLE_TIMEDATA.map(({ round, setcard, guess, battle, end }) => ({
    round,
    setcard: atWeekTime(setcard),
    guess: atWeekTime(guess),
    battle: atWeekTime(battle),
    end: atWeekTime(end),
  }));

export function stepInRound({ setcard, guess, battle, end }: ServerBattleRoundTimes, now: number): Step {
  if (now < setcard) return Step.announced;
  if (now < guess) return Step.settingCards;
  if (now < battle) return Step.guessing;
  return now < end ? Step.battle : Step.over;
}

/** The hour and minute at which the battle of a round begins, and those at which it ends: "20", "00", "20", "30". */
export function battleHoursOf(round: number): string[] {
  const { battle = 0, end = 0 } = ZX_GLOBAL.SERVER_BATTLE_TIMEDATA[round - 1] ?? {};
  return [battle, end].flatMap((dhhmm) => [Math.floor(dhhmm / 100), dhhmm].map((part) => String(part % 100).padStart(2, '0')));
}
