/*
 * Finds a skill's row by line and level, and tells how far a line goes.
 */
import { AttrSlots } from '../bases/AttrSlots';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_league_skill_item extends AttrSlots {
  sk_lev = 0;
  sk_cost_type1 = 0;
  sk_cost_num1 = 0;
  sk_cost_type2 = 0;
  sk_cost_num2 = 0;
}

/** The skills that a family teaches, by line and level. */
export class s_league_skill extends BaseDataJsonReader<s_league_skill_item> {
  declare static readonly Ins: s_league_skill;
  protected override readonly rowCls = s_league_skill_item;

  Query(line: number, level: number): s_league_skill_item | undefined {
    return this.row(line, level);
  }

  QueryMaxLev(line: number): number {
    // Takes the level of the line's last row, so the result is the maximum only while the rows
    // come in ascending order of level. A line without rows gives 0.
    return this.rows(line).at(-1)?.sk_lev ?? 0;
  }
}
TBDataMgr.DclIns(s_league_skill, 's_league_skill');
