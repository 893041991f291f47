import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_ms_expedition_robot_item {
  declare sk_name: string;
  /** The hero that it shows. */
  declare sk_facade_card: number;
  declare sk_team_lev: number;
}

/** Opponents in the expedition that are no players. */
export class s_ms_expedition_robot extends BaseDataJsonReader<s_ms_expedition_robot_item> {
  static get Ins(): s_ms_expedition_robot {
    return singleton(this);
  }
  protected override readonly rowCls = s_ms_expedition_robot_item;

  Query(id: number): s_ms_expedition_robot_item | undefined {
    return this.getItem(id);
  }
}
TBDataMgr.DclIns(s_ms_expedition_robot, 's_ms_expedition_robot');
