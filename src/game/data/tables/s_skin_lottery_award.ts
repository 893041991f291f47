import { KeyedTable } from '../reader/KeyedTable';
import { type KeyMap, keyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_config } from './s_config';

/** The sum of all prizes in a pool with the same item. */
export interface PreviewAward {
  item_type: number;
  rate: number;
  minNum: number;
  maxNum: number;
  sk_sort: number;
}

export class s_skin_lottery_award_item {
  sk_id = 0;
  sk_group_id = 0;
  sk_item_type = 0;
  sk_item_num = 0;
  /** The probability, in hundredths of a percent. */
  sk_rate = 0;
  sk_sort = 0;
}

type Pool = KeyMap<PreviewAward>;

/** The prizes of the skin draw, in two pools: those from which players choose, and the random ones. */
export class s_skin_lottery_award extends KeyedTable<s_skin_lottery_award_item> {
  declare static readonly Ins: s_skin_lottery_award;
  protected override readonly rowCls = s_skin_lottery_award_item;
  private readonly choice: Pool = keyMap();
  private readonly chance: Pool = keyMap();

  protected override onRow(row: s_skin_lottery_award_item): void {
    const pool = row.sk_group_id <= s_config.Ins.QueryVal('SKIN_LOTTERY_CHOICE_AWARD_MAX') ? this.choice : this.chance;
    const amount = Number(row.sk_item_num);
    const award = (pool[row.sk_item_type] ??= { item_type: row.sk_item_type, rate: 0, minNum: amount, maxNum: amount, sk_sort: 0 });
    award.rate += row.sk_rate;
    award.minNum = Math.min(award.minNum, amount);
    award.maxNum = Math.max(award.maxNum, amount);
    award.sk_sort = row.sk_sort;
  }

  QueryAllChoiceArray(): PreviewAward[] {
    return inOrder(this.choice);
  }

  QueryAllRandomArray(): PreviewAward[] {
    return inOrder(this.chance);
  }
}
TBDataMgr.DclIns(s_skin_lottery_award, 's_skin_lottery_award');

const inOrder = (pool: Pool) => Object.values(pool).sort((a, b) => a.sk_sort - b.sk_sort);
