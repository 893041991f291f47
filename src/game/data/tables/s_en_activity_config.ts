import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_en_activity_config_item {
  sk_actID: number;
  /** The group. */
  sk_actwnd: number;
  /** The function that a goal leads to. */
  sk_getway: number;
}

/** Activities that come in groups behind one entrance. */
export class s_en_activity_config extends BaseDataJsonReader<s_en_activity_config_item> {
  declare static readonly Ins: s_en_activity_config;
  private readonly byGroup = this.list('sk_actwnd');

  Query(activity: number): s_en_activity_config_item | undefined {
    return this.getItem(activity);
  }

  /** The table's own list; an unknown group gives a new empty one. */
  QueryArr(group: number): s_en_activity_config_item[] {
    return this.byGroup.get(group);
  }

  QueryAll(): KeyMap<s_en_activity_config_item[]> {
    return this.byGroup.map();
  }
}
TBDataMgr.DclIns(s_en_activity_config, 's_en_activity_config');
