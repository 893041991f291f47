import { KeyedTable } from '../reader/KeyedTable';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_offline } from './s_offline';

export class s_sgmap_item {
  sk_id = 0;
  /** One of `MapType`. */
  sk_activity_type = 0;
  sk_chapter = 0;
  sk_name = '';
  sk_nickname = '';
  sk_need_lev = 0;
  sk_need_pass_map = 0;
  sk_lookface = 0;
  sk_battle_bg = '';
  sk_battle_field_num = 0;
  /** How many fights the player has each day. */
  sk_atk_num = 0;
  sk_gods_num = 0;
  sk_battle_power = 0;
  sk_boss_gift = 0;
  sk_activity_gift = 0;
  sk_fighting_gift = 0;
  sk_sweep_gift = 0;

  // The income for each minute on the map.
  get sk_offline_exp(): number {
    return s_offline.Ins.Query(this.sk_id)?.sk_team_exp ?? 0;
  }
  get sk_offline_money(): number {
    return s_offline.Ins.Query(this.sk_id)?.sk_money ?? 0;
  }
  get sk_offline_info_val(): number {
    return s_offline.Ins.Query(this.sk_id)?.sk_info_val ?? 0;
  }
  get sk_offline_card_exp(): number {
    return s_offline.Ins.Query(this.sk_id)?.sk_card_exp ?? 0;
  }
  get sk_offline_package(): number {
    return s_offline.Ins.Query(this.sk_id)?.sk_package ?? 0;
  }
}

type Chapter = KeyMap<s_sgmap_item>;

/** All maps on which there are fights, with their chapters. */
export class s_sgmap extends KeyedTable<s_sgmap_item> {
  declare static readonly Ins: s_sgmap;
  protected override readonly rowCls = s_sgmap_item;
  protected override readonly ownKeyPath = null;
  private readonly chapters = this.last('sk_activity_type', 'sk_chapter', 'sk_id');
  private readonly typeBegin = this.lowest('sk_id', 'sk_activity_type');
  private readonly typeEnd = this.highest('sk_id', 'sk_activity_type');
  private readonly chapterBegin = this.lowest('sk_id', 'sk_activity_type', 'sk_chapter');
  private readonly chapterEnd = this.highest('sk_id', 'sk_activity_type', 'sk_chapter');

  /** All maps by type, chapter and id. */
  GetAllData(): KeyMap<KeyMap<Chapter>> {
    return this.chapters.map();
  }

  QueryMapObj(type: number): KeyMap<Chapter> | undefined {
    return this.chapters.below(type);
  }

  QueryMapGroup(type: number, chapter = 0): Chapter | undefined {
    return this.chapters.below(type, chapter);
  }

  // The first and last map of a type or of a chapter; 0 where there is none.

  GetBeginMapId(type: number): number {
    return this.typeBegin.get(type);
  }
  GetEndMapId(type: number): number {
    return this.typeEnd.get(type);
  }
  GetChapterBegin(type: number, chapter: number): number {
    return this.chapterBegin.get(type, chapter);
  }
  GetChapterEnd(type: number, chapter: number): number {
    return this.chapterEnd.get(type, chapter);
  }

  /** The number of a map among those of its type, as the player sees it. The first map is 1; 0 means that no map is passed. */
  numberOf(map: number, type: number): number {
    return Math.max(0, map - this.GetBeginMapId(type) + 1);
  }

  /** The map's position in its chapter, from 0, and the number of maps there. */
  GetMapChapterIndex(map: s_sgmap_item | undefined): { curIndex: number; total: number } {
    const chapter = map && this.QueryMapGroup(map.sk_activity_type, map.sk_chapter);
    if (!chapter) return { curIndex: 0, total: 0 };
    const ids = Object.keys(chapter);
    return { curIndex: ids.indexOf(String(map.sk_id)), total: ids.length };
  }

  /** Whether the income on a map differs from that on the previous one. */
  CheckProfitUp(map: number): boolean {
    const before = this.getItem(map - 1);
    const now = this.getItem(map);
    if (!before || !now) return false;
    return before.sk_offline_exp !== now.sk_offline_exp || before.sk_offline_money !== now.sk_offline_money;
  }

  static MapID2MapType(map: number): number {
    return Math.floor(map / 100000);
  }
}
TBDataMgr.DclIns(s_sgmap, 's_sgmap');
