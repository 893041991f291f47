/** The chapters of the main line, for the window of the journey and for that of the idle rewards. */

import { strFormat, strGet } from '#core/base/strings';
import type { ItemBase } from '#game/data/ItemBase';
import type { s_chaptermap_item } from '#game/data/tables/s_chaptermap';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';

const PROGRESS = 10000020;
const NEEDS_LEVEL = 10000021;
const LIES_AHEAD = 10000022;
const CHAPTERS_SHOWN = 4;

export enum ChapterState {
  none = 0,
  pass = 1,
  working = 2,
  lock = 3,
}

export interface ChapterCard {
  readonly state: ChapterState;
  /** The map whose income the card shows. */
  readonly map: s_sgmap_item;
  readonly status: string;
}

const passedMap = () => ZXComAttrMgr.Ins.Query(Attr.highestMap, 0);
export const isNewChapterWaiting = (): boolean => !!UserDataMgr.Ins.GetData(UserData.newChapterWaits);

/** The last map that was passed; before that, the first map of the game. */
export const reachedMap = (): s_sgmap_item | undefined => s_sgmap.Ins.Query(passedMap() || s_sgmap.Ins.GetBeginMapId(MapType.mainLine));

/** The maps of a chapter, in ascending order. */
export const mapsOfChapter = (chapter: number): s_sgmap_item[] => Object.values(s_sgmap.Ins.QueryMapGroup(MapType.mainLine, chapter) ?? {});

export const chapterGifts = (chapter: s_chaptermap_item | undefined): ItemBase[] =>
  chapter ? [chapter.sk_chapter_gift, chapter.sk_chapter_gift2, chapter.sk_chapter_gift3].flatMap((gift) => s_gift.Ins.Query(gift)) : [];

/** The chapter that the player is in. After its last map this is the next one, unless the player still has to open that. */
export function currentChapter(): number {
  const chapter = reachedMap()?.sk_chapter ?? 1;
  const isOver = passedMap() === mapsOfChapter(chapter).at(-1)?.sk_id;
  return isOver && !isNewChapterWaiting() ? chapter + 1 : chapter;
}

/** The chapters that the journey shows: the one before the current one, the current one, and those after it. */
export function chaptersAround(current: number, highest: number): number[] {
  const first = Math.max(1, current - 1);
  return Array.from({ length: CHAPTERS_SHOWN }, (_, n) => first + n).filter((chapter) => chapter <= highest);
}

/** Undefined if the chapter has no maps. `isUnlocking`: whether the journey is showing how a new chapter is unlocked. */
export function cardOf(chapter: number, current: number, isUnlocking: boolean): ChapterCard | undefined {
  const maps = mapsOfChapter(chapter);
  const [first] = maps;
  if (!first) return undefined;
  const passed = passedMap();
  const progress = strFormat(PROGRESS, maps.findIndex(({ sk_id }) => sk_id === passed) + 1, maps.length);
  if (chapter < current) return { state: ChapterState.pass, map: maps[maps.length - 1], status: '' };
  if (chapter === current) return { state: ChapterState.working, map: reachedMap() ?? first, status: progress };
  if (first.sk_id === passed + 1 && !isNewChapterWaiting())
    return { state: isUnlocking ? ChapterState.lock : ChapterState.working, map: first, status: progress };
  const isHighEnough = ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0) >= first.sk_need_lev;
  return { state: ChapterState.lock, map: first, status: isHighEnough ? strGet(LIES_AHEAD) : strFormat(NEEDS_LEVEL, first.sk_need_lev) };
}
