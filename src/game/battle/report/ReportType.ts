/** A value of `Slot.type`: the mode of a battle, with or without a map. It decides how the battle and its report are shown. */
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
  csArenaTop: 139,
  voidTower: 146,
  guildFort: 1000003,
  serverBattle: 2000001,
} as const;
