/** How far the player is in the ancient temple. */

import { s_config } from '#game/data/tables/s_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import type { Heard } from '#game/msg/EventData';
import { MapType } from '#wire/MapType';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';

export const CHAPTERS_A_PAGE = 8;
export const MAPS_A_TEMPLE_CHAPTER = 15;
export const TEMPLE_FIELDS = 3;

/** The last map that was passed; 0 if there is none. */
export const lastCleared = (): number => ZXActivityMapMgr.Ins.GetInfo(MapType.ancientTemple)?.nCurMap ?? 0;

/** The next map to fight. */
export const targetMap = (): number => (lastCleared() ? lastCleared() + 1 : s_sgmap.Ins.GetBeginMapId(MapType.ancientTemple));

/** The chapter of the next map. If all maps are passed, the last chapter. */
export const currentChapter = (): number => (s_sgmap.Ins.Query(targetMap()) ?? s_sgmap.Ins.Query(lastCleared()))?.sk_chapter ?? 1;

/** The chapters of the second page look like those of the first. */
export const lookOf = (chapter: number): number => (chapter > CHAPTERS_A_PAGE ? chapter - CHAPTERS_A_PAGE : chapter);

export const firstMapOf = (chapter: number): number => s_sgmap.Ins.GetChapterBegin(MapType.ancientTemple, chapter);

export const chapterName = (chapter: number): string => s_sgmap.Ins.Query(firstMapOf(chapter))?.sk_name ?? '';

export const canSweepTemple = (): boolean => lastCleared() >= s_config.Ins.QueryVal('ANCIENT_TEMPLE_OPEN_SWEEP_MAP');

/** Whether an event about progress on maps concerns the temple. */
export const concernsTemple = ({ data }: Heard<'mapProgressChanged'>): boolean => !!data?.includes(MapType.ancientTemple);
