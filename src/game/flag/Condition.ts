/** The types of the conditions that functions and other table rows have. */
export enum Condition {
  teamLevel = 1,
  cardStar = 2,
  mainMap = 3,
  trialTower = 4,
  vipLevel = 5,
  growthVipLevel = 6,
  leagueLevel = 7,
  serverDay = 8,
  cardLevel = 9,
  guildLevel = 10,
  voyageLevel = 11,
  recharged = 12,
  roleDay = 13,
  expedition = 14,
  expeditionPassed = 15,
  godHeroes = 16,
  voidTower = 17,
}

/** Texts that refuse something, for several modules. */
export const NO_GUILD = 310000104;
export const NOT_PASSED = 420000214;
