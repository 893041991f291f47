import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_activity_config_item } from './s_activity_config';

export class s_en_activity_config_item extends s_activity_config_item {}

/** Activities that share an entrance in groups. */
export class s_en_activity_config extends BaseDataJsonReader<s_en_activity_config_item> {
  declare static readonly Ins: s_en_activity_config;
  protected override readonly rowCls = s_en_activity_config_item;
  private readonly byGroup = this.list('sk_actwnd');

  Query(activity: number): s_en_activity_config_item | undefined {
    return this.getItem(activity);
  }

  /** The activities of a group. This is the table's own list, not a copy. */
  QueryArr(group: number): s_en_activity_config_item[] {
    return this.byGroup.get(group);
  }

  QueryAll(): KeyMap<s_en_activity_config_item[]> {
    return this.byGroup.map();
  }
}
TBDataMgr.DclIns(s_en_activity_config, 's_en_activity_config');
