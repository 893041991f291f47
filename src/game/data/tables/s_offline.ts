import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_offline_item {
  declare sk_team_exp: number;
  declare sk_money: number;
  declare sk_info_val: number;
  declare sk_card_exp: number;
  declare sk_package: number;
}

/** What a minute on a main map brings. */
export class s_offline extends BaseDataJsonReader<s_offline_item> {
  static get Ins(): s_offline {
    return singleton(this);
  }
  protected override readonly rowCls = s_offline_item;

  Query(map: number): s_offline_item | undefined {
    return this.getItem(map);
  }
}
TBDataMgr.DclIns(s_offline, 's_offline');
