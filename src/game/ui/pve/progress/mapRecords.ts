/** What the player has done on one map. */
export class ActivityMapDetail {
  todayFightNum = 0;
  /** How often the player has bought more fights today. */
  todayResetNum = 0;
  nStar = 0;

  constructor(readonly idMap: number) {}
}

export class EliteMap extends ActivityMapDetail {
  /** The date of the first victory, as YYMMDD; 0 if there is none. */
  passTime = 0;
}

export interface ActivityMapBoss {
  readonly idMap: number;
  readonly idBossMap: number;
  readonly isKilled: boolean;
}

export interface HolyLandInfo {
  readonly nMapType: number;
  /** The chapter; 0 until the server has sent one. */
  nChapter: number;
  /** When the maps were last reset, in seconds. */
  nLastResetTime: number;
}
