import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_fchaptermap_item {
  /** The map that the player must reach. */
  sk_battle_id = 0;
  sk_show = '';
  /** Whether the reward is shown as a hero. */
  sk_show_card = 0;
}

/** The goals of the first chapters, by the last reward that was claimed. */
export class s_fchaptermap extends BaseDataJsonReader<s_fchaptermap_item> {
  declare static readonly Ins: s_fchaptermap;
  protected override readonly rowCls = s_fchaptermap_item;

  QueryMap(value: number): s_fchaptermap_item | undefined {
    return this.getItem(value);
  }
}
TBDataMgr.DclIns(s_fchaptermap, 's_fchaptermap');
