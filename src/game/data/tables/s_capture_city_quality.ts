/*
 * Holds the name and quality of each city, which s_capture_city reads to describe the city that a
 * place belongs to.
 */
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_capture_city_quality_item {
  sk_name = '';
  sk_quality = 0;
}

/** The cities of the capture map. */
export class s_capture_city_quality extends KeyedTable<s_capture_city_quality_item> {
  declare static readonly Ins: s_capture_city_quality;
  protected override readonly rowCls = s_capture_city_quality_item;
}
TBDataMgr.DclIns(s_capture_city_quality, 's_capture_city_quality');
