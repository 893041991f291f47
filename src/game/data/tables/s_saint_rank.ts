import { type EffectBase, effectsOf } from '../EffectBase';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_saint_rank_item {
  sk_ID = 0;
  /** How many saints the rank needs, and the least star of each. */
  sk_need_skin_num = 0;
  sk_need_skin_star = 0;
  sk_cost_item_type = 0;
  sk_cost_item_num = 0;
  /** The increase of the attributes of worn saints, in ten-thousandths. */
  sk_wear_attr_add = 0;

  get ActAttr(): EffectBase[] {
    return effectsOf(this);
  }
}

/** The player's ranks as a collector of saints. */
export class s_saint_rank extends KeyedTable<s_saint_rank_item> {
  declare static readonly Ins: s_saint_rank;
  protected override readonly rowCls = s_saint_rank_item;
  private readonly top = this.highest('sk_ID');

  /** The highest rank. */
  QueryMaxStar(): number {
    return this.top.get();
  }

  /** How many ranks are missing until the bonus for worn saints rises. If it never does, how many are missing to the last rank. */
  QueryNeedAddRank(rank: number): number {
    const bonus = this.getItem(rank)?.sk_wear_attr_add ?? 0;
    const above = this.rows().filter((row) => row.sk_ID > rank);
    return above.findIndex((row) => row.sk_wear_attr_add > bonus) + 1 || above.length;
  }
}
TBDataMgr.DclIns(s_saint_rank, 's_saint_rank');
