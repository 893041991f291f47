import { GetSrvOpenDay } from '../../model/time';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_league_box_stage_item {
  sk_id = 0;
  /** The last day of the stage, counted from the server's opening. */
  sk_end_time = 0;
}

/** The stages in which a family earns its boxes. */
export class s_league_box_stage extends KeyedTable<s_league_box_stage_item> {
  declare static readonly Ins: s_league_box_stage;
  protected override readonly rowCls = s_league_box_stage_item;
  private readonly lastStage = this.highest('sk_id');

  /** The current stage. The last one never ends. */
  GetCurBoxLev(): number {
    const today = GetSrvOpenDay();
    return this.rows().find((stage) => today <= stage.sk_end_time)?.sk_id ?? this.GetMaxId();
  }

  GetMaxId(): number {
    return this.lastStage.get();
  }
}
TBDataMgr.DclIns(s_league_box_stage, 's_league_box_stage');
