/** The modes that a map or a battle belongs to. */
export const MapType = {
  mainLine: 0,
  dailyDungeon1: 2, // Daily dungeon (function 20025)
  dailyDungeon2: 3, // Daily dungeon (function 20026)
  contest: 5, // Contest, one formation (shared reports)
  contest3v3: 6, // Contest 3v3 (shared reports)
  leagueBattleCheck: 8, // Mode gated by function 10049 (league battle)
  mineBattle: 14, // Mine battle (running-battle look-up)
  dailyDungeon3: 18, // Daily dungeon (function 20027)
  dailyDungeon7: 19, // Daily dungeon (function 20047)
  dailyDungeon4: 24, // Daily dungeon (function 20028)
  trialTower: 27,
  dailyDungeon5: 28, // Daily dungeon (function 20029)
  dailyDungeon6: 29, // Daily dungeon (function 20031)
  heroicBiography: 30,
  tries32: 32, // A mode whose tries can be bought
  tries33: 33, // A mode whose tries can be bought
  guildBoss: 34,
  arenaReports: 35, // Arena (shared reports)
  talentRevenge: 48, // Talent plunder: revenge
  tries62: 62, // A mode whose tries can be bought
  tries63: 63, // A mode whose tries can be bought
  tries64: 64, // A mode whose tries can be bought
  talentPlunder: 65,
  arena: 66,
  leagueBoss: 69,
  activityBossFirst: 70, // 70 to 79: activity boss maps, activities 261 to 270
  evilDragonFirst: 80, // 80 to 89: guild battle boss maps (evil dragons)
  leagueBattle: 90,
  familyKingChallenge: 91, // Family king: challenge of a player
  elementTower1: 92,
  elementTower2: 93,
  elementTower3: 94,
  elementTower4: 95,
  familyKingLadder: 96, // Family king ladder (league king trial)
  holyLand1: 97, // League holy land, map 1
  holyLand2: 98, // League holy land, map 2
  holyLand3: 99, // League holy land, map 3
  holyLand4: 100, // League holy land, map 4
  holyLand5: 101, // League holy land, map 5
  guildBattleMap: 102, // Guild battle: map phase
  guildBattleFort: 103, // Guild battle: fort phase
  mineGuard: 104, // Mine: position held by its guard monster
  mineHolder: 105, // Mine: position held by a player
  expedition: 106,
  csArena: 107, // Cross-server arena
  ancientTemple: 108, // Ancient temple (3 fields)
  mistIllusion: 109,
  serverPk: 110, // Server PK (shared reports)
  openServerBoss: 111, // Open-server boss (server boss)
  weekendBoss: 112,
  serverBattle: 113,
  heroChallenge1: 120,
  heroChallenge2: 121,
  heroChallenge3: 122,
  heroChallenge4: 123,
  voidTower: 131, // Void tower (up to 5 fields)
  yearBoss: 132, // Year boss challenge
  heroNpc: 133, // Hero NPC map
  yearEudemonBoss: 134, // Year eudemon boss challenge
  roguelike: 135,
} as const;

/** In these modes the id of the first map ends with 0. The towers' rankings and the map of the guild battle rely on that. */
const COUNTED_FROM_ZERO: readonly number[] = [
  MapType.elementTower1,
  MapType.elementTower2,
  MapType.elementTower3,
  MapType.elementTower4,
  MapType.guildBattleMap,
];

/** The id of a mode's `n`-th map, from 1. The first floor of the trial tower is 2700001, the first map of the main line 100001. */
export function mapIdOf(mapType: number, n: number): number {
  // The main line has the ids of type 1, which belongs to no mode.
  const type = mapType === MapType.mainLine ? 1 : mapType;
  return 100_000 * type + n - Number(COUNTED_FROM_ZERO.includes(mapType));
}
