/** Top types: the numbers of the rankings. A mode's number also names its fights, its records and its rewards by place. */
export const Ranking = {
  contest: 1,
  arenaOtherRewards: 2, // Rewards only
  masterServer: 3,
  masterCrossServer: 4,
  destinyRound1Rewards: 5,
  destinyRound2Rewards: 6,
  destinyRound3Rewards: 7,
  destinyTowerLocked: 8, // One server, after the ranking is locked
  destinyTowerCrossServer: 9,
  contest3v3: 11,
  talentRob: 12,
  talentRevenge: 13, // Records and reports only
  mine: 14,
  mineGuildsDay: 15,
  mineGuildsWeek: 16,
  mineStones: 21, // Records only
  serverBattleUnlock: 27,
  arenaWeek: 29, // Rewards only; the place is that in the arena
  arena: 30,
  power: 32,
  level: 33,
  powerWithRewards: 38,
  points: 43,
  stages: 46,
  otherPower: 52,
  floors: 59,
  destinyTower: 85, // One server, before the ranking is locked
  familyKing: 86,
  damage: 87,
  elementTower1: 88,
  elementTower2: 89,
  elementTower3: 90,
  elementTower4: 91,
  guildBoss: 92,
  guildLevel: 93,
  leagueBoss: 100, // Plus the boss's index, up to 105
  expedition: 119, // Records only
  dragon: 120, // Plus the map type less 80, up to 129
  guildBattleEntry: 130,
  csArena: 131,
  guildBattle: 133,
  mapProgress: 134,
  serverPk: 137, // Rewards and replays only
  openServerBoss: 139,
  godKingTemple: 140,
  weekendBoss: 141,
  serverBattleRegistered: 142,
  serverBattleServers: 143,
  serverBattlePlayers: 144,
  heroTrialGuilds: 146,
  heroHarmGuilds: 147,
  heroHarm: 148,
  roguelike: 149,
  magicCall: 150,
  guildBossMembers: 1000002,
  guildFort: 1000003,
} as const;
