import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_user_lookface_item {
  sk_id = 0;
  /** Set for those that anybody can choose. */
  sk_group = 0;
}

/** Portraits of players. Each id is the look, and for a hero's head the hero. */
export class s_user_lookface extends BaseDataJsonReader<s_user_lookface_item> {
  declare static readonly Ins: s_user_lookface;
  protected override readonly rowCls = s_user_lookface_item;
  private readonly all = this.list();

  Query(look: number): s_user_lookface_item | undefined {
    return this.getItem(look);
  }

  /** In the order of the table. */
  QueryAll(): s_user_lookface_item[] {
    return this.all.get();
  }

  QueryFree(): number[] {
    return this.QueryAll()
      .filter((row) => row.sk_group)
      .map((row) => row.sk_id);
  }
}
TBDataMgr.DclIns(s_user_lookface, 's_user_lookface');
