import { numberIn } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_talent_fetter_item {
  sk_id = 0;
  sk_fetter_name = '';

  /** The talent that the set needs in a place. */
  GetTalentType(place: number): number {
    return numberIn(this, `sk_talent_type${place}`);
  }
}

/** Sets of four talents that belong together. */
export class s_talent_fetter extends KeyedTable<s_talent_fetter_item> {
  declare static readonly Ins: s_talent_fetter;
  protected override readonly rowCls = s_talent_fetter_item;

  /** The first set that has the talent in this place. */
  QueryByType(talentType: number, place: number): s_talent_fetter_item | undefined {
    return this.rows().find((set) => set.GetTalentType(place) === talentType);
  }
}
TBDataMgr.DclIns(s_talent_fetter, 's_talent_fetter');
