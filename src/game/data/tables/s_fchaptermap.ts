import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_fchaptermap_item {
  /** The map to reach. */
  declare sk_battle_id: number;
  declare sk_show: string;
  /** The reward is shown as a hero. */
  declare sk_show_card: number;
}

/** The goals of the first chapters, by the reward that was taken last. */
export class s_fchaptermap extends BaseDataJsonReader<s_fchaptermap_item> {
  static get Ins(): s_fchaptermap {
    return singleton(this);
  }
  protected override readonly rowCls = s_fchaptermap_item;

  QueryMap(value: number): s_fchaptermap_item | undefined {
    return this.getItem(value);
  }
}
TBDataMgr.DclIns(s_fchaptermap, 's_fchaptermap');
