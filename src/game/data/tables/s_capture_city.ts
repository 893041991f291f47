/*
 * Finds places on the capture map in two ways: by city and place through the table's nested keys,
 * or by id alone through a separate index. From a place's id it can also reach the name and
 * quality of its city, which s_capture_city_quality holds.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_capture_city_quality } from './s_capture_city_quality';

const DEFAULT_QUALITY = 3;

export class s_capture_city_item {
  sk_id = 0;
  sk_city = 0;
}

type Places = KeyMap<s_capture_city_item>;

/** The places of each city on the capture map. */
export class s_capture_city extends BaseDataJsonReader<s_capture_city_item> {
  declare static readonly Ins: s_capture_city;
  protected override readonly rowCls = s_capture_city_item;
  /**
   * The nested keys need both city and place, so a lookup by sk_id alone goes through this index.
   */
  private readonly byId = this.last('sk_id');

  Query(city: number, place: number): s_capture_city_item | undefined {
    return this.row(city, place);
  }

  QueryById(id: number): s_capture_city_item | undefined {
    return this.byId.get(id);
  }

  QueryObj(): KeyMap<Places> {
    return this.map();
  }

  QueryPoses(city: number): Places | undefined {
    return this.below(city);
  }

  GetCityPosNum(city: number): number {
    return this.rows(city).length;
  }

  /** The name of the city where a place is, and its quality. */
  GetCityName(id: number): { name: string; qua: number } {
    // An unknown id falls back to city 0; if that has no row, the result is an empty name and
    // quality 3.
    const city = s_capture_city_quality.Ins.Query(this.QueryById(id)?.sk_city ?? 0);
    return { name: city?.sk_name ?? '', qua: city?.sk_quality ?? DEFAULT_QUALITY };
  }
}
TBDataMgr.DclIns(s_capture_city, 's_capture_city');
