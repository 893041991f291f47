import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_adventure_item {
  /** The tab that shows the mode. */
  sk_tblType = 0;
  sk_getway = 0;
  sk_image = '';
  sk_text = '';
  sk_package_id = 0;
  /** 8: the element towers. */
  sk_adventure_type = 0;
}

/** The game modes in the tabs for daily battles and trials. */
export class s_adventure extends BaseDataJsonReader<s_adventure_item> {
  declare static readonly Ins: s_adventure;
  protected override readonly rowCls = s_adventure_item;
  private readonly all = this.list();

  /** In the order of the table. */
  QueryAll(): s_adventure_item[] {
    return this.all.get();
  }
}
TBDataMgr.DclIns(s_adventure, 's_adventure');
