import { MapType } from '#wire/MapType';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_chaptermap_item {
  sk_chapter_id: number;
  /** Missing for the main line. */
  sk_activity_type: number | undefined;
  sk_chapter_name: string;
  /** The hero on its page. */
  sk_chapter_card: string;
  sk_chapter_img: string;
  /** The skin of its part of the world map. */
  sk_map_tbl: string;
  /** Packages for its completion. */
  sk_chapter_gift: number;
  sk_chapter_gift2: number;
  sk_chapter_gift3: number;
}

const typeOf = (row: s_chaptermap_item) => row.sk_activity_type ?? MapType.mainLine;

/** Chapters: their place on the world map and their rewards. */
export class s_chaptermap extends BaseDataJsonReader<s_chaptermap_item> {
  declare static readonly Ins: s_chaptermap;
  private readonly byType = this.last(typeOf, 'sk_chapter_id');
  private readonly lastChapter = this.highest('sk_chapter_id', typeOf);

  Query(chapter: number, type: number = MapType.mainLine): s_chaptermap_item | undefined {
    return this.byType.get(type, chapter);
  }

  /** Of the main line. */
  GetMaxChapter(): number {
    return this.lastChapter.get(MapType.mainLine);
  }
}
TBDataMgr.DclIns(s_chaptermap, 's_chaptermap');
