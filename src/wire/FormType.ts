/** The formations of a player, one for each way to fight. */
export const FormType = {
  main: 0, // Main formation; also every mode without a kind of its own
  defence: 1, // Defence formation (arena defence)
  elementTower1: 5, // Element tower of map type 92
  elementTower2: 6, // Element tower of map type 93
  elementTower3: 7, // Element tower of map type 94
  elementTower4: 8, // Element tower of map type 95
  masterServer: 9, // Master tournament, in-server edition
  masterCrossServer: 10, // Master tournament, cross-server edition
  masterOpponent: 11, // Master tournament opponents (query only)
  contest1: 12, // 3v3 contest, field 1
  contest2: 13, // 3v3 contest, field 2
  contest3: 14, // 3v3 contest, field 3
  holyLand1: 15, // Holy land, map type 97
  holyLand2: 16, // Holy land, map type 98
  holyLand3: 17, // Holy land, map type 99
  holyLand4: 18, // Holy land, map type 100
  holyLand5: 19, // Holy land, map type 101
  mineDefender: 20, // Mine defender (query only)
  expedition: 21,
  guildFortHolder: 22, // Guild battle fort holder (query only)
  serverPk: 23,
  serverBattle: 24,
  roguelike: 25,
  yearEudemonBoss: 26, // Year eudemon boss (query only)
  ancientTemple1: 101, // Ancient temple, field 1
  ancientTemple2: 102, // Ancient temple, field 2
  ancientTemple3: 103, // Ancient temple, field 3
  voidTower1: 110, // Void tower, field 1
  voidTower2: 111, // Void tower, field 2
  voidTower3: 112, // Void tower, field 3
  voidTower4: 113, // Void tower, field 4
  voidTower5: 114, // Void tower, field 5
} as const;
