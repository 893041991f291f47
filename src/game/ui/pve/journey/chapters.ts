/** The chapters of the main line, as the journey and the idle drops show them. */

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

/** The last map passed, or the first of all. */
export const reachedMap = (): s_sgmap_item | undefined => s_sgmap.Ins.Query(passedMap() || s_sgmap.Ins.GetBeginMapId(MapType.mainLine));

/** In ascending order. */
export const mapsOfChapter = (chapter: number): s_sgmap_item[] => Object.values(s_sgmap.Ins.QueryMapGroup(MapType.mainLine, chapter) ?? {});

export const chapterGifts = (chapter: s_chaptermap_item | undefined): ItemBase[] =>
  chapter ? [chapter.sk_chapter_gift, chapter.sk_chapter_gift2, chapter.sk_chapter_gift3].flatMap((gift) => s_gift.Ins.Query(gift)) : [];

/** Behind a chapter's last map it is the next one, unless that still waits to be opened. */
export function currentChapter(): number {
  const chapter = reachedMap()?.sk_chapter ?? 1;
  const isOver = passedMap() === mapsOfChapter(chapter).at(-1)?.sk_id;
  return isOver && !isNewChapterWaiting() ? chapter + 1 : chapter;
}

/** One chapter before the current one and two after it; at the very beginning, three after it. */
export function chaptersAround(current: number, highest: number): number[] {
  const first = Math.max(1, current - 1);
  return Array.from({ length: CHAPTERS_SHOWN }, (_, n) => first + n).filter((chapter) => chapter <= highest);
}

/** Undefined for a chapter without maps. `isUnlocking`: the journey shows the opening of a new chapter. */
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
