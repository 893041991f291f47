/** What a report is of, where that decides how it is shown. */
export const ReportType = {
  contest: 1,
  contest3v3: 11,
  talentRob: 12,
  talentRevenge: 13,
  mine: 14,
  arena: 30,
  expedition: 119,
  csArena: 131,
  ancientTemple: 134,
  voidTower: 146,
  serverBattle: 2000001,
} as const;
