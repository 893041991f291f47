import { Item } from '#wire/Item';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** A hero's level, and what the next one costs. */
export class s_card_lev_item {
  sk_id = 0;
  sk_rank = 0;
  /** The star that a hero needs for the level. */
  sk_need_star = 0;
  sk_cost_item1 = 0;
  sk_cost_num1 = 0;
  sk_cost_item2 = 0;
  sk_cost_num2 = 0;

  get need_exp(): number {
    return this.sk_cost_item1 === Item.heroExperience ? this.sk_cost_num1 : 0;
  }
  get need_money(): number {
    return this.sk_cost_item2 === Item.gold ? this.sk_cost_num2 : 0;
  }
  /** Breakthrough stones, which only the last level of a rank needs. */
  get need_stone(): number {
    return this.sk_cost_item2 === Item.breakthroughStone ? this.sk_cost_num2 : 0;
  }
}

export class s_card_lev extends KeyedTable<s_card_lev_item> {
  declare static readonly Ins: s_card_lev;
  protected override readonly rowCls = s_card_lev_item;

  /** The rank of a level. An unknown level has the rank of the first one. */
  QueryRank(level: number): number {
    return (this.getItem(level) ?? this.getItem(1))?.sk_rank ?? 0;
  }

  QueryLevByRank(rank: number): number {
    return this.rows().find((row) => row.sk_rank === rank)?.sk_id ?? 0;
  }

  /** The highest level that a hero of this star can reach. */
  QueryMaxLev(star: number): number {
    let highest = 0;
    for (const row of this.rows()) {
      if (row.sk_need_star > star) break;
      highest = row.sk_id;
    }
    return highest;
  }
}
TBDataMgr.DclIns(s_card_lev, 's_card_lev');
