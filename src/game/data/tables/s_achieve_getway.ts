import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_achieve_getway_item {
  sk_getway = 0;
}

/** For each achievement type, the function in which the player reaches its goals. */
export class s_achieve_getway extends BaseDataJsonReader<s_achieve_getway_item> {
  declare static readonly Ins: s_achieve_getway;
  protected override readonly rowCls = s_achieve_getway_item;

  /** The function's id; 0 for none. */
  Query(achieveType: number): number {
    return this.getItem(achieveType)?.sk_getway ?? 0;
  }
}
TBDataMgr.DclIns(s_achieve_getway, 's_achieve_getway');
