import { GetSrvOpenDay } from '../../model/time';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_league_box_stage_item {
  sk_id = 0;
  /** The server's day on which it ends. */
  sk_end_time = 0;
}

/** The stages in which a family earns its boxes. */
export class s_league_box_stage extends KeyedTable<s_league_box_stage_item> {
  declare static readonly Ins: s_league_box_stage;
  protected override readonly rowCls = s_league_box_stage_item;
  private readonly lastStage = this.highest('sk_id');

  /** After its end the last stage goes on. */
  GetCurBoxLev(): number {
    const today = GetSrvOpenDay();
    return this.rows().find((stage) => today <= stage.sk_end_time)?.sk_id ?? this.GetMaxId();
  }

  GetMaxId(): number {
    return this.lastStage.get();
  }
}
TBDataMgr.DclIns(s_league_box_stage, 's_league_box_stage');
