import { numberedColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_recommend_array_item {
  sk_id = 0;
  /** The tab that lists the line-up. */
  sk_camp = 0;
  sk_name = '';
  sk_style = 0;
  sk_desc_title1 = '';
  /** Lines of text, separated by #. */
  sk_desc1 = '';

  /** The heroes by place. Empty places are left out. */
  get posObj(): Record<number, number> {
    const heroes = numberedColumns(this, 'sk_card_type', 9).map((card, i): [number, number] => [i + 1, card]);
    return Object.fromEntries(heroes.filter(([, card]) => card));
  }
}

/** Recommended line-ups. */
export class s_recommend_array extends KeyedTable<s_recommend_array_item> {
  declare static readonly Ins: s_recommend_array;
  protected override readonly rowCls = s_recommend_array_item;
}
TBDataMgr.DclIns(s_recommend_array, 's_recommend_array');
