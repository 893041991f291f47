/** The rules of login presents: each day has a base reward, and an extra gift that may take week cards. */
import { BitTest } from '#game/model/bits';
import { WeekCard } from '#wire/WeekCard';
import { weekCardOf } from '../weekCard/weekCards';
import type { LoginDays } from './LoginDays';

/** The week cards that a gift takes (`u32Param4` of its line), and those that a player has. */
export enum CardKind {
  none = 0,
  eudemon = 1,
  silver = 2,
  both = 3,
}

export type PresentState = 'locked' | 'needsCard' | 'claim' | 'done';

export const ownCardKind = (): CardKind =>
  (weekCardOf(WeekCard.eudemon).isActive ? CardKind.eudemon : 0) + (weekCardOf(WeekCard.silver).isActive ? CardKind.silver : 0);

export const unlocks = (own: CardKind, needed: CardKind): boolean => needed === CardKind.none || own === needed || own === CardKind.both;

export const isGiftTaken = ({ info }: LoginDays, day: number): boolean => BitTest(info.i64FlagExtra3, day);

export function stateOfPresent(days: LoginDays, day: number, own: CardKind): PresentState {
  if (day > days.latestLogged) return 'locked';
  if (days.isTaken(day) && !unlocks(own, days.lines[day].u32Param4)) return 'needsCard';
  return days.isUntaken(day) || !isGiftTaken(days, day) ? 'claim' : 'done';
}
