import { type NeedCost, needCost } from '../bases/NeedCost';
import { numberedColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** Values of `sk_skill_effect_type`: the skills for heroes and those for gods. 0 is for both. */
const FOR_HEROES = [0, 1, 2];
const FOR_GODS = [0, 3, 4];

export class s_totem_rank_item {
  sk_camp_type = 0;
  sk_rank_lev = 0;
  /** The level that the totem must have. */
  sk_need_lev = 0;
  /** The skill that the rank gives; 0 for none. */
  sk_skill = 0;
  sk_skill_effect_type = 0;

  private values?: number[];

  get arrAttr(): number[] {
    return (this.values ??= numberedColumns(this, 'sk_attr_val', 3));
  }

  GetNeedCost(slot: number): NeedCost | undefined {
    return needCost(this, slot);
  }
}

/** The ranks of the camps' totems. */
export class s_totem_rank extends KeyedTable<s_totem_rank_item> {
  declare static readonly Ins: s_totem_rank;
  protected override readonly rowCls = s_totem_rank_item;
  private readonly ranks = this.last('sk_camp_type', 'sk_rank_lev');

  QueryByRank(camp: number, rank: number): s_totem_rank_item | undefined {
    return this.ranks.get(camp, rank);
  }

  /** The ranks that give a skill for heroes or for gods. */
  QuerySkill(camp: number, forGods: boolean): s_totem_rank_item[] {
    const kinds = forGods ? FOR_GODS : FOR_HEROES;
    return this.ranks.values(camp).filter((row) => row.sk_skill && kinds.includes(row.sk_skill_effect_type || 0));
  }
}
TBDataMgr.DclIns(s_totem_rank, 's_totem_rank');
