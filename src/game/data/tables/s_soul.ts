import { KeyedTable } from '../reader/KeyedTable';
import { type KeyMap, keyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_soul_item {
  sk_id = 0;
  sk_type = 0;
  sk_star = 0;
  sk_camp = 0;
  sk_name = '';
  sk_icon = '';
  sk_attr_type = 0;
  sk_attr_val = 0;
  sk_attr_type2 = 0;
  sk_attr_val2 = 0;
  sk_attr_type3 = 0;
  sk_attr_val3 = 0;
  sk_equip_skill = 0;
  // The heroes to give away for this star.
  sk_need_card_type = 0;
  sk_need_card_num = 0;
  sk_need_card_star = 0;
  /** What unlocks the soul: 1 a number of ancient runes, 2 a number of souls. */
  sk_unlock_type = 0;
  sk_unlock_val = 0;
}

type ByCamp = KeyMap<s_soul_item[]>;

/** The souls of heroes, with a row for each star. The first star's row also has the condition that unlocks the soul. */
export class s_soul extends KeyedTable<s_soul_item> {
  declare static readonly Ins: s_soul;
  protected override readonly rowCls = s_soul_item;

  QueryItem(type: number, star = 1): s_soul_item | undefined {
    return this.rows().find((row) => row.sk_type === type && row.sk_star === star);
  }

  /** The row of the next star, with its cost. Undefined after the last star. */
  QueryNextItem(type: number, star: number): s_soul_item | undefined {
    return this.QueryItem(type, star + 1);
  }

  /** The value of the first, second or third attribute. */
  GetAttrVal(type: number, star: number, which: number): number {
    const row = this.QueryItem(type, star);
    return (row && { 1: row.sk_attr_val, 2: row.sk_attr_val2, 3: row.sk_attr_val3 }[which]) ?? 0;
  }

  QueryCamp(camp: number): s_soul_item[] {
    return this.rows().filter((row) => row.sk_camp === camp);
  }

  QueryCampObj(): ByCamp {
    return byCamp(this.rows());
  }

  // The first star of each soul.

  QueryBaseItemObj(): ByCamp {
    return byCamp(Object.values(this.QueryAllBaseItem()));
  }

  QueryAllBaseItem(): KeyMap<s_soul_item> {
    const souls = this.rows().filter((row) => row.sk_star === 1);
    return Object.fromEntries(souls.map((row) => [row.sk_id, row]));
  }
}
TBDataMgr.DclIns(s_soul, 's_soul');

function byCamp(rows: readonly s_soul_item[]): ByCamp {
  const camps: ByCamp = keyMap();
  for (const row of rows) (camps[row.sk_camp] ??= []).push(row);
  return camps;
}
