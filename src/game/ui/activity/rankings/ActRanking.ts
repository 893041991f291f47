/** The top types of the ranking activities that `Ranking` does not name. */
export const ActRanking = {
  today: 17,
  yesterday: 18,
  thisPeriod: 19,
  lastPeriod: 20,
  loop1: 113,
  loop2: 114,
  loop3: 115,
  loop4: 116,
  eudemonKind: 117,
  spending: 118,
  recharge: 132,
  eudemonArena: 135,
  dice: 136,
  power: 138,
  champions: 145,
} as const;
