/**
 * The notices of a week. The number of a notice is also the bit that stores whether it was shown. Setting cards, guesses and battles
 * have one for each round; the numbers here are those of the first round.
 */
import { Step } from '../steps';

export enum Notice {
  none = 0,
  register = 1,
  drawn = 2,
  setCards = 3,
  guess = 6,
  battle = 9,
}

const SUNDAY = 7;

const PICTURES: readonly [first: Notice, picture: string][] = [
  [Notice.register, 'ywwd547_5_png'],
  [Notice.drawn, 'ywwd547_1_png'],
  [Notice.setCards, 'ywwd547_2_png'],
  [Notice.guess, 'ywwd547_3_png'],
  [Notice.battle, 'ywwd547_6_png'],
];

export const pictureOfNotice = (notice: number): string => PICTURES.findLast(([first]) => first <= notice)?.[1] ?? '';

export function noticeOf(step: Step, round: number, weekday: number): number {
  if (step === Step.registration) return Notice.register;
  if (step === Step.announced) return round === 1 && weekday === SUNDAY ? Notice.drawn : Notice.none;
  const ofFirstRound: Partial<Record<Step, Notice>> = {
    [Step.settingCards]: Notice.setCards,
    [Step.guessing]: Notice.guess,
    [Step.battle]: Notice.battle,
  };
  const first = ofFirstRound[step];
  return first && round ? first + round - 1 : Notice.none;
}
