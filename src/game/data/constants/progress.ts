import { AchieveType } from '#wire/AchieveType';

/** What opens when, and what the game looks at along the main road. `100001` is the first main map. */
export const progressConstants = {
  /** Its values are 100 times the chapter and the map in it. */
  ACHIEVE_TYPE_MAX_MAPROUND: 220016,
  ACHIEVE_TYPE_BOSS_MAP: AchieveType.chapterRewards,
  /** Goals that stay in the list when all their rewards are taken. */
  TOTAL_DAILY_ACHIEVE_TYPE: [] as readonly number[],
  /** The value of 220016 from which a chapter is shown as a special one. */
  SPE_CHAPTER_SHOW_VAL: 100069,

  /** The result of a battle offers the next map only behind this one. */
  AUTO_NEXT_NORMAL_MAP: 100000,
  /** The first map that can be fought by itself, and the team level for it. */
  OPEN_BOSS_AUTO: 100011,
  SHOW_BOSS_AUTO_LEV: 10,
  /** Seconds before the next try on a boss; up to this map there is no waiting. */
  TASK_MAIN_CHALLENGE_CD: 10,
  TASK_MAIN_CHALLENGE_NO_CD_LIMIT_MAPID: 100020,
  /** Beginners are not measured for slow devices. */
  NEW_BIE_GUIDE: 100005,

  // Team levels.
  /** Functions that ask for this one are locked for everybody. */
  MAP_ENTRANCE_LOCKING_TIP_LEV: 9999,
  UN_SHOW_GUIDE_LEV: 40,
  SHOW_END_GUIDE_STEP_LEV: 30,

  /** Boxes that are opened many at a time. */
  ACCUMULATED_USING_ARR: [500, 501, 502, 510, 511, 512, 520, 521, 522, 531, 540] as readonly number[],
  /** Boxes that show what is in them as talent boxes do. */
  OPEN_TIPS_SHOW_PRE: [] as readonly number[],
  /** Whether "where to get it" also shows the thing itself. */
  IsItemGetWayShowDetail: (_itemType: number): boolean => true,
};
