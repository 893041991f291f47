import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_pk_daypos_award_item {
  sk_rank_type = 0;
  /** The season or variant of the ranking. */
  sk_batch = 0;
  // The best and the worst place for this reward.
  sk_high_pos = 0;
  sk_low_pos = 0;
  /** The value that the player must have reached. */
  sk_cond = 0;
  sk_gift = 0;
  /** The goods for an auction. */
  sk_cond_gift = 0;
}

/** The rewards for the places of rankings. */
export class s_pk_daypos_award extends BaseDataJsonReader<s_pk_daypos_award_item> {
  declare static readonly Ins: s_pk_daypos_award;
  protected override readonly rowCls = s_pk_daypos_award_item;
  private readonly lastBatch = this.highest('sk_batch', 'sk_rank_type');

  /** The rewards from the best place to the worst. Batches after the last one in the table have the last one's rewards. */
  QueryAll(rankType: number, batch = 0): s_pk_daypos_award_item[] {
    return this.rows(rankType, Math.min(batch, this.lastBatch.get(rankType)));
  }

  FilterAward(rankType: number, place: number, batch = 0): s_pk_daypos_award_item | undefined {
    return this.QueryAll(rankType, batch).find(({ sk_high_pos, sk_low_pos }) => sk_high_pos <= place && place <= sk_low_pos);
  }

  /**
   * The best reward for a player with this place and value. If his value is too low for his own place, he gets the reward of a worse one.
   */
  FilterCond(rankType: number, place: number, value: number, batch = 0): s_pk_daypos_award_item | undefined {
    if (place <= 0) return undefined;
    return this.QueryAll(rankType, batch).find(({ sk_low_pos, sk_cond }) => place <= sk_low_pos && value >= sk_cond);
  }
}
TBDataMgr.DclIns(s_pk_daypos_award, 's_pk_daypos_award');
