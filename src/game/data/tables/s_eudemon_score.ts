import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_eudemon_score_item {
  sk_score = 0;
}

/** What attributes (kind 0) and skills (kind 1) count in the score of a eudemon. */
export class s_eudemon_score extends BaseDataJsonReader<s_eudemon_score_item> {
  declare static readonly Ins: s_eudemon_score;
  protected override readonly rowCls = s_eudemon_score_item;

  Query(kind: number, key: number): number {
    return this.row(kind, key)?.sk_score ?? 0;
  }
}
TBDataMgr.DclIns(s_eudemon_score, 's_eudemon_score');
