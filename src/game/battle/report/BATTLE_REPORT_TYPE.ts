/** The kinds of report that the server keeps. */
export enum BATTLE_REPORT_TYPE {
  eBRT_NONE = 0,
  eBRT_DESTINY_TOWER_MIN_POWER = 1,
  eBRT_TRIAL_MIN_POWER = 2,
  eBRT_HELPER = 3,
  eBRT_PK = 4,
  eBRT_GUILD_BOSS = 5,
  eBRT_CONTEST = 6,
  eBRT_MS_EXPEDITION = 10,
  eBRT_VOID_HOLY_LAND = 12,
}
