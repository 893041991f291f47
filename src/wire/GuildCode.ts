/** The results of guild requests. */
export enum GuildCode {
  done = 0,
  failed = 1,
  nameTaken = 50,
  badName = 51,
  hasGuild = 52,
  noSuchGuild = 53,
  full = 54,
  noRight = 55,
  notMember = 56,
  alreadyApplied = 57,
  noPlace = 58,
  cannotPay = 59,
  coolingDown = 66,
  membersRemain = 67,
  tooFewPoints = 68,
  vipTooLow = 80,
  noApplication = 81,
  tooWeak = 82,
}

/** The events in the guild log. */
export enum GuildLogAction {
  /** A member has built. `param` is the kind of build. */
  build = 9,
  inspiration = 11,
}
