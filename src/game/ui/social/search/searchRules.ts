export enum SignShowType {
  notComplete = 0,
  canSign = 1,
  canGet = 2,
  canReSign = 3,
  ReSigncanGet = 4,
  hasGet = 5,
}

/** The player's progress in the sign-in through the search. */
export interface SearchStanding {
  readonly signs: number;
  /** How many days' gifts the player has claimed. */
  readonly claimed: number;
  /** The number of today, counted from the player's first day, which is 1. */
  readonly daysBegun: number;
  readonly isSigned: boolean;
  readonly isReSignOver: boolean;
}

/** `day` begins with 1. */
export function stateOfSearchDay(day: number, { signs, claimed, daysBegun, isSigned, isReSignOver }: SearchStanding): SignShowType {
  if (day <= signs) return day <= claimed ? SignShowType.hasGet : SignShowType.canGet;
  if (day > signs + 1) return SignShowType.notComplete;
  if (!isSigned) return SignShowType.canSign;
  if (day > daysBegun) return SignShowType.notComplete;
  if (!isReSignOver) return SignShowType.canReSign;
  return day <= claimed ? SignShowType.ReSigncanGet : SignShowType.notComplete;
}
