import { MapType } from '#wire/MapType';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_chaptermap_item {
  sk_chapter_id = 0;
  /** One of `MapType`. */
  sk_activity_type: number = MapType.mainLine;
  sk_chapter_name = '';
  /** The hero on the chapter's page. */
  sk_chapter_card = '';
  sk_chapter_img = '';
  /** The skin for the chapter's part of the world map. */
  sk_map_tbl = '';
  /** The packages for completing the chapter. */
  sk_chapter_gift = 0;
  sk_chapter_gift2 = 0;
  sk_chapter_gift3 = 0;
}

/** The chapters, with their parts of the world map and their rewards. */
export class s_chaptermap extends BaseDataJsonReader<s_chaptermap_item> {
  declare static readonly Ins: s_chaptermap;
  protected override readonly rowCls = s_chaptermap_item;
  private readonly byType = this.last('sk_activity_type', 'sk_chapter_id');
  private readonly lastChapter = this.highest('sk_chapter_id', 'sk_activity_type');

  Query(chapter: number, type: number = MapType.mainLine): s_chaptermap_item | undefined {
    return this.byType.get(type, chapter);
  }

  /** The last chapter of the main line. */
  GetMaxChapter(): number {
    return this.lastChapter.get(MapType.mainLine);
  }
}
TBDataMgr.DclIns(s_chaptermap, 's_chaptermap');
