import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_formation_limit_item {
  sk_camp?: number[];
}

/** Formations that allow only heroes of certain camps. */
export class s_formation_limit extends BaseDataJsonReader<s_formation_limit_item> {
  declare static readonly Ins: s_formation_limit;
  protected override readonly rowCls = s_formation_limit_item;

  /** The allowed camps; undefined if all are allowed. */
  QueryLimit(formation: number): number[] | undefined {
    return this.getItem(formation)?.sk_camp;
  }
}
TBDataMgr.DclIns(s_formation_limit, 's_formation_limit');
