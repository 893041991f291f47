import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { MapType } from '#wire/MapType';

/** The map types of the five lines. */
export const HOLY_LINES: readonly number[] = [
  MapType.holyLand1,
  MapType.holyLand2,
  MapType.holyLand3,
  MapType.holyLand4,
  MapType.holyLand5,
];

const FIRST_CHESTS = 220300;

/** The achievement type of a line's chests, whose goals are map ids. */
export const chestsOf = (line: number): number => FIRST_CHESTS + line;

export const lastPassedOn = (line: number): number => ZXActivityMapMgr.Ins.GetPassMapbyAType(HOLY_LINES[line]);

export const isLineOpen = (line: number): boolean => s_activity_map.Ins.CheckOpen(HOLY_LINES[line]);

export const chapterOn = (line: number): number => ZXActivityMapMgr.Ins.GetHolyLandChapter(HOLY_LINES[line]);

/** Undefined once the running chapter is passed. */
export function nextMapOn(line: number): s_sgmap_item | undefined {
  const next = s_sgmap.Ins.Query(lastPassedOn(line) + 1);
  return next?.sk_chapter === chapterOn(line) ? next : undefined;
}

/** The chest that waits, or else the next one of the running chapter. */
export function chestOn(line: number): s_achieve_item | undefined {
  const chapter = [HOLY_LINES[line], chapterOn(line)] as const;
  const [first, last] = [s_sgmap.Ins.GetChapterBegin(...chapter), s_sgmap.Ins.GetChapterEnd(...chapter)];
  return s_achieve.Ins.QueryCanGet(chestsOf(line)) ?? s_achieve.Ins.QueryLatestAchieve(chestsOf(line), -1, first, last);
}

/** The maps between the chest before and this one, and how many of them are passed. */
export function wayToChest(line: number, chest: s_achieve_item): { passed: number; span: number } {
  const chain = s_achieve.Ins.QueryAllAchiData(chestsOf(line));
  const base = chain[chain.indexOf(chest) - 1]?.sk_goalVal ?? s_sgmap.Ins.GetBeginMapId(HOLY_LINES[line]) - 1;
  const span = chest.sk_goalVal - base;
  return { passed: Math.max(0, Math.min(span, lastPassedOn(line) - base)), span };
}
