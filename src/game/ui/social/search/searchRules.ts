export enum SignShowType {
  notComplete = 0,
  canSign = 1,
  canGet = 2,
  canReSign = 3,
  ReSigncanGet = 4,
  hasGet = 5,
}

/** How the search sign-in stands today. */
export interface SearchStanding {
  readonly signs: number;
  /** So many days' gifts are claimed. */
  readonly claimed: number;
  /** Days that have begun since its start: 1 on the first. */
  readonly daysBegun: number;
  readonly isSigned: boolean;
  readonly isReSignOver: boolean;
}

/** `day` counts from 1. */
export function stateOfSearchDay(day: number, { signs, claimed, daysBegun, isSigned, isReSignOver }: SearchStanding): SignShowType {
  if (day <= signs) return day <= claimed ? SignShowType.hasGet : SignShowType.canGet;
  if (day > signs + 1) return SignShowType.notComplete;
  if (!isSigned) return SignShowType.canSign;
  if (day > daysBegun) return SignShowType.notComplete;
  if (!isReSignOver) return SignShowType.canReSign;
  return day <= claimed ? SignShowType.ReSigncanGet : SignShowType.notComplete;
}
