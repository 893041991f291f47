import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_capture_city_quality_item {
  sk_name: string;
  sk_quality: number;
}

/** The cities of the capture map. */
export class s_capture_city_quality extends KeyedTable<s_capture_city_quality_item> {
  declare static readonly Ins: s_capture_city_quality;
}
TBDataMgr.DclIns(s_capture_city_quality, 's_capture_city_quality');
