import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_sgmap } from './s_sgmap';

export class s_sgmap_type_item {
  sk_name = '';
  /** The function to which the player returns after a fight. */
  sk_getway = 0;
  /** The ranking for which the fights count. */
  sk_toptenz = 0;
}

/** The types of maps, and the types of fights for a ranking. */
export class s_sgmap_type extends BaseDataJsonReader<s_sgmap_type_item> {
  declare static readonly Ins: s_sgmap_type;
  protected override readonly rowCls = s_sgmap_type_item;
  private readonly byRanking = this.last('sk_toptenz');

  /** The name of the map's type. */
  QueryMap(map: number): string {
    const type = s_sgmap.Ins.Query(map)?.sk_activity_type ?? s_sgmap.MapID2MapType(map);
    return this.getItem(type)?.sk_name ?? '';
  }

  QueryTopten(ranking: number): string {
    return this.byRanking.get(ranking)?.sk_name ?? '';
  }
}
TBDataMgr.DclIns(s_sgmap_type, 's_sgmap_type');
