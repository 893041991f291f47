/*
 * Stores the picture of each chapter in the heroic biography; lookups come from `KeyedTable`, as
 * the class adds none itself.
 */
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_hero_chaptermap_item {
  sk_img = '';
}

/** The chapters of the heroic biography. */
export class s_hero_chaptermap extends KeyedTable<s_hero_chaptermap_item> {
  declare static readonly Ins: s_hero_chaptermap;
  protected override readonly rowCls = s_hero_chaptermap_item;
}
TBDataMgr.DclIns(s_hero_chaptermap, 's_hero_chaptermap');
