/** The steps in the window of clearance rewards, and their texts with the player's progress. */

import { strFormat } from '#core/base/strings';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { towerOfGoals } from '../elementTower/towers';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';

/** The achievement type for the star boxes of the whole biography. Those of chapter k have this number plus k. */
export const BIOGRAPHY_STARS = 143000;
const BIOGRAPHY_CHAPTERS = 1000;
const FIRST_HOLY_LAND = 220300;
const LAST_HOLY_LAND = 220304;
const MOST_STEPS = 10;

const MAIN_MAPS = 30000150;
const FLOORS = 21002481;
const HOLY_LAND_MAPS = 320000249;
const TEMPLE_MAP = 440000167;
const ARENA_WINS = 320000159;
const CHAPTER_STARS = 10000056;

export const isBiographyGoal = (type: number): boolean => type >= BIOGRAPHY_STARS && type < BIOGRAPHY_STARS + BIOGRAPHY_CHAPTERS;
export const isHolyLandGoal = (type: number): boolean => type >= FIRST_HOLY_LAND && type <= LAST_HOLY_LAND;

/** `group`: only steps of this group; -1 for all. */
export function stepsToList(type: number, group: number): s_achieve_item[] {
  const goals = s_achieve.Ins;
  if (type !== BIOGRAPHY_STARS) return firstBy(goals.QueryAllAchiData(type, group), (step) => Number(step.HasGetAll()));
  const chapters = [...goals.QueryTypeIdGroup(AchieveGroup.biography)].sort((a, b) => a - b);
  const steps = chapters.flatMap((chapter) => goals.QueryAllAchiData(chapter));
  return firstBy(steps, (step) => (step.HasGetAll() ? 2 : step.CanGet() ? 0 : 1));
}

const firstBy = (steps: readonly s_achieve_item[], pile: (step: s_achieve_item) => number) =>
  [...steps].sort((a, b) => pile(a) - pile(b)).slice(0, MOST_STEPS);

export function stepText(step: s_achieve_item): string {
  const { sk_achieveType: type, sk_goalVal: goal } = step;
  const tower = towerOfGoals(type);
  if (tower) return floorsText(tower.mapType, goal);
  if (isHolyLandGoal(type)) return step.GetDesc() + holyLandText(step);
  if (isBiographyGoal(type)) return strFormat(CHAPTER_STARS, type - BIOGRAPHY_STARS + 1, step.GetCurVal(), goal);
  switch (type) {
    case AchieveType.chapterRewards: {
      const needed = s_sgmap.Ins.numberOf(goal, MapType.mainLine);
      const done = s_sgmap.Ins.numberOf(ZXComAttrMgr.Ins.Query(Attr.highestMap, 0), MapType.mainLine);
      return strFormat(MAIN_MAPS, needed, Math.min(done, needed), needed);
    }
    case AchieveType.trialTowerRewards:
      return floorsText(MapType.trialTower, goal);
    case AchieveType.voidTowerRewards:
      return floorsText(MapType.voidTower, goal);
    case AchieveType.familyKingRewards:
      return step.GetDesc() + ladderText(goal);
    case AchieveType.ancientTempleRewards:
      return strFormat(TEMPLE_MAP, s_sgmap.Ins.Query(goal)?.sk_name ?? '');
    case AchieveType.arenaWins:
      return strFormat(ARENA_WINS, Math.min(goal, step.GetCurVal()), goal);
    default:
      return step.GetDesc();
  }
}

function floorsText(mapType: number, goal: number): string {
  const needed = s_sgmap.Ins.numberOf(goal, mapType);
  return strFormat(FLOORS, needed, s_sgmap.Ins.numberOf(ZXActivityMapMgr.Ins.GetInfo(mapType)?.nCurMap ?? 0, mapType), needed);
}

/** How many of the `count` maps that follow map `base` are passed. */
const passedOf = (mapType: number, base: number, count: number) =>
  Math.max(0, Math.min(count, ZXActivityMapMgr.Ins.GetPassMapbyAType(mapType) - base));

function ladderText(chapter: number): string {
  const type = MapType.familyKingLadder;
  const base = s_sgmap.Ins.GetChapterBegin(type, chapter) - 1;
  const total = Math.max(0, s_sgmap.Ins.GetChapterEnd(type, chapter) - base);
  return `(${passedOf(type, base, total)}/${total})`;
}

/** The progress text counts only the maps between the previous step and this one. */
function holyLandText(step: s_achieve_item): string {
  const { sk_achieveType, sk_goalVal: goal } = step;
  const mapType = s_sgmap.MapID2MapType(goal);
  const chain = s_achieve.Ins.QueryAllAchiData(sk_achieveType);
  const base = chain[chain.indexOf(step) - 1]?.sk_goalVal ?? s_sgmap.Ins.GetBeginMapId(mapType) - 1;
  return strFormat(HOLY_LAND_MAPS, s_sgmap.Ins.Query(goal)?.sk_chapter ?? 1, passedOf(mapType, base, goal - base), goal - base);
}
