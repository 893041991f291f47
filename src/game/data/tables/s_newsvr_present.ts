/*
 * Holds the prizes and costs of a new server's draws, indexed by stage and then by draw number.
 * That one index serves every query: a whole stage, a single draw, or a stage's prizes as items.
 */
import { ItemBase } from '../ItemBase';
import { KeyedTable } from '../reader/KeyedTable';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_newsvr_present_item {
  sk_stage = 0;
  /** The number of the draw within the stage, from 1. */
  sk_flag_id = 0;
  sk_item_type = 0;
  sk_item_num = 0;
  sk_cost_item_type = 0;
  sk_cost_item_num = 0;
}

/** The draws of a new server. */
export class s_newsvr_present extends KeyedTable<s_newsvr_present_item> {
  declare static readonly Ins: s_newsvr_present;
  protected override readonly rowCls = s_newsvr_present_item;
  private readonly draws = this.last('sk_stage', 'sk_flag_id');

  QueryGroup(stage: number): KeyMap<s_newsvr_present_item> | undefined {
    return this.draws.below(stage);
  }

  QueryItem(stage: number, draw: number): s_newsvr_present_item | undefined {
    return this.draws.get(stage, draw);
  }

  /**
   * Builds new items on each call, from the prize columns only. A caller that needs the cost has
   * to read the rows.
   */
  QueryItemArr(stage: number): ItemBase[] {
    return this.draws.values(stage).map((row) => new ItemBase(row.sk_item_type, row.sk_item_num));
  }
}
TBDataMgr.DclIns(s_newsvr_present, 's_newsvr_present');
