import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_adventure_item {
  /** The tab. */
  sk_tblType: number;
  sk_getway: number;
  sk_image: string;
  sk_text: string;
  sk_package_id: number;
  /** 8: the element towers. */
  sk_adventure_type: number;
}

/** The modes behind the tabs of daily battles and trials. */
export class s_adventure extends BaseDataJsonReader<s_adventure_item> {
  declare static readonly Ins: s_adventure;
  private readonly all = this.list();

  /** In the order of the table. */
  QueryAll(): s_adventure_item[] {
    return this.all.get();
  }
}
TBDataMgr.DclIns(s_adventure, 's_adventure');
