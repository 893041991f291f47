/*
 * Groups the probability rows by sk_lottery, so that one query returns the whole list for a draw.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

/**
 * A probability of 250 means 2.5 percent, and 10000 means certainty.
 */
export class s_lottery_probability_item {
  sk_lottery = 0;
  itemType = 0;
  itemNum = 0;
  /** The probability, in hundredths of a percent. */
  probability = 0;
}

/** The chances of a hero draw. */
export class s_lottery_probability extends BaseDataJsonReader<s_lottery_probability_item> {
  declare static readonly Ins: s_lottery_probability;
  protected override readonly rowCls = s_lottery_probability_item;
  /**
   * A draw has many outcomes, so the index must keep a list and not a single row for each key.
   */
  private readonly byLottery = this.list('sk_lottery');

  QueryItem(lottery: number): s_lottery_probability_item[] {
    return this.byLottery.get(lottery);
  }
}
TBDataMgr.DclIns(s_lottery_probability, 's_lottery_probability');
