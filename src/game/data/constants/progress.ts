import { AchieveType } from '#wire/AchieveType';

/** When things unlock along the main maps, whose ids begin at 100001. */
export const progressConstants = {
  /** The achievement that tells the highest main map as 100 × chapter + map: 203 is the third map of chapter 2. */
  ACHIEVE_TYPE_MAX_MAPROUND: 220016,
  ACHIEVE_TYPE_BOSS_MAP: AchieveType.chapterRewards,
  /** Achievement types that stay in the list when all their rewards are claimed. */
  TOTAL_DAILY_ACHIEVE_TYPE: [] as readonly number[],
  /** From this value of `ACHIEVE_TYPE_MAX_MAPROUND` on, a chapter is shown as a special one. */
  SPE_CHAPTER_SHOW_VAL: 100069,

  /** A battle's result offers the next map from the map after this one. */
  AUTO_NEXT_NORMAL_MAP: 100000,
  // Automatic boss fights: the first map that allows them, and the team level that shows their button.
  OPEN_BOSS_AUTO: 100011,
  SHOW_BOSS_AUTO_LEV: 10,
  // How many seconds the player waits after a lost boss fight, and the last map where he does not have to wait.
  TASK_MAIN_CHALLENGE_CD: 10,
  TASK_MAIN_CHALLENGE_NO_CD_LIMIT_MAPID: 100020,
  /** Up to this map the frame rate is not measured, and so no effects are left out. */
  NEW_BIE_GUIDE: 100005,

  // Team levels.
  /** A function that asks for this team level is not available to anybody yet. */
  MAP_ENTRANCE_LOCKING_TIP_LEV: 9999,
  UN_SHOW_GUIDE_LEV: 40,
  SHOW_END_GUIDE_STEP_LEV: 30,

  /** Boxes of which the player can open many at once. */
  ACCUMULATED_USING_ARR: [500, 501, 502, 510, 511, 512, 520, 521, 522, 531, 540] as readonly number[],
  /** Boxes that list their contents in the window for talent boxes. */
  OPEN_TIPS_SHOW_PRE: [] as readonly number[],
  /** Whether the list of an item's sources also shows the item itself. */
  IsItemGetWayShowDetail: (_itemType: number): boolean => true,
};
