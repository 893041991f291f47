import { AttrSlots } from '../bases/AttrSlots';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_skill_item extends AttrSlots {
  sk_lev = 0;
  /** The levels that the guild and the player's other guild skills must have. */
  sk_guild_lev = 0;
  sk_limit_lev = 0;
  sk_cost_type1 = 0;
  sk_cost_num1 = 0;
  sk_cost_type2 = 0;
  sk_cost_num2 = 0;
}

/** The skills that a guild teaches, by kind and level. */
export class s_guild_skill extends BaseDataJsonReader<s_guild_skill_item> {
  declare static readonly Ins: s_guild_skill;
  protected override readonly rowCls = s_guild_skill_item;

  Query(kind: number, level: number): s_guild_skill_item | undefined {
    return this.row(kind, level);
  }

  /** The row that takes effect for a learnt level. In a guild of a lower level, a learnt skill counts less. */
  QueryBest(kind: number, level: number, guildLevel: number): s_guild_skill_item | undefined {
    return this.rows(kind).findLast((row) => row.sk_lev <= level && row.sk_guild_lev <= guildLevel);
  }
}
TBDataMgr.DclIns(s_guild_skill, 's_guild_skill');
