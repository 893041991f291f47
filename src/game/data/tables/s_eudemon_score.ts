import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_eudemon_score_item {
  sk_score = 0;
}

/** The points for attributes (kind 0) and skills (kind 1) in a eudemon's score. */
export class s_eudemon_score extends BaseDataJsonReader<s_eudemon_score_item> {
  declare static readonly Ins: s_eudemon_score;
  protected override readonly rowCls = s_eudemon_score_item;

  Query(kind: number, key: number): number {
    return this.row(kind, key)?.sk_score ?? 0;
  }
}
TBDataMgr.DclIns(s_eudemon_score, 's_eudemon_score');
