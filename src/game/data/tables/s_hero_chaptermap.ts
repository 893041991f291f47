import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_hero_chaptermap_item {
  sk_img: string;
}

/** The chapters of the heroic biography. */
export class s_hero_chaptermap extends KeyedTable<s_hero_chaptermap_item> {
  declare static readonly Ins: s_hero_chaptermap;
}
TBDataMgr.DclIns(s_hero_chaptermap, 's_hero_chaptermap');
