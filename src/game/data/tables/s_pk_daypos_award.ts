import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_pk_daypos_award_item {
  sk_rank_type = 0;
  /** Season or variant of the ranking. */
  sk_batch = 0;
  // The places that it is for, the best first.
  sk_high_pos = 0;
  sk_low_pos = 0;
  /** What the player must have reached. */
  sk_cond = 0;
  sk_gift = 0;
  /** Goods for an auction. */
  sk_cond_gift = 0;
}

/** What the places of rankings bring. */
export class s_pk_daypos_award extends BaseDataJsonReader<s_pk_daypos_award_item> {
  declare static readonly Ins: s_pk_daypos_award;
  protected override readonly rowCls = s_pk_daypos_award_item;
  private readonly lastBatch = this.highest('sk_batch', 'sk_rank_type');

  /** From the best place to the worst. What comes after the last batch is given as in the last one. */
  QueryAll(rankType: number, batch = 0): s_pk_daypos_award_item[] {
    return this.rows(rankType, Math.min(batch, this.lastBatch.get(rankType)));
  }

  FilterAward(rankType: number, place: number, batch = 0): s_pk_daypos_award_item | undefined {
    return this.QueryAll(rankType, batch).find(({ sk_high_pos, sk_low_pos }) => sk_high_pos <= place && place <= sk_low_pos);
  }

  /** Who has reached the value gets the reward of a place at least as good as his own. */
  FilterCond(rankType: number, place: number, value: number, batch = 0): s_pk_daypos_award_item | undefined {
    if (place <= 0) return undefined;
    return this.QueryAll(rankType, batch).find(({ sk_low_pos, sk_cond }) => place <= sk_low_pos && value >= sk_cond);
  }
}
TBDataMgr.DclIns(s_pk_daypos_award, 's_pk_daypos_award');
