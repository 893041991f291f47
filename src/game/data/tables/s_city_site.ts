/*
 * Finds mines by city and by level. The level is not a column of the row: it follows from the
 * mine's id.
 */
import { KeyedTable } from '../reader/KeyedTable';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_city_site_item {
  sk_id = 0;
  sk_city = 0;
}

/** The mines of cities. */
export class s_city_site extends KeyedTable<s_city_site_item> {
  declare static readonly Ins: s_city_site;
  protected override readonly rowCls = s_city_site_item;
  private readonly cities = this.list('sk_city');
  /**
   * Keyed by level first, then city. Id 999 goes under level 1 and id 1000 under level 2.
   */
  private readonly firsts = this.first((row) => GetMineCityLev(row.sk_id), 'sk_city');

  QueryObj(): KeyMap<s_city_site_item> {
    return this.map();
  }

  QueryCityMines(city: number): s_city_site_item[] | undefined {
    return this.cities.ifAny(city);
  }

  /**
   * Takes the first entry of the city's list; 0 means that the city has no mines.
   */
  QueryFirstSiteID(city: number): number {
    return this.cities.get(city)[0]?.sk_id ?? 0;
  }

  /** The first mine of each city that has mines of this level. */
  QueryCitys(level: number): KeyMap<s_city_site_item> | undefined {
    return this.firsts.below(level);
  }
}
TBDataMgr.DclIns(s_city_site, 's_city_site');

export function GetMineCityLev(id: number): number {
  return id < 1000 ? 1 : 2;
}
