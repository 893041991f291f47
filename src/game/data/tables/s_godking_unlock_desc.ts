import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_godking_unlock_desc_item {
  sk_unlock_desc1 = '';
  sk_unlock_desc2 = '';
}

/** The texts in a tower about the next god king to unlock, by kind and map. */
export class s_godking_unlock_desc extends BaseDataJsonReader<s_godking_unlock_desc_item> {
  declare static readonly Ins: s_godking_unlock_desc;
  protected override readonly rowCls = s_godking_unlock_desc_item;

  Query(kind: number, map: number): s_godking_unlock_desc_item | undefined {
    return this.row(kind, map);
  }
}
TBDataMgr.DclIns(s_godking_unlock_desc, 's_godking_unlock_desc');
