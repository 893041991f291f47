import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_user_lookface_item {
  sk_id = 0;
  /** Not 0 if every player can choose the portrait. */
  sk_group = 0;
}

/** Portraits of players. The id is the look; for a hero's head it is also his card type. */
export class s_user_lookface extends BaseDataJsonReader<s_user_lookface_item> {
  declare static readonly Ins: s_user_lookface;
  protected override readonly rowCls = s_user_lookface_item;
  private readonly all = this.list();

  Query(look: number): s_user_lookface_item | undefined {
    return this.getItem(look);
  }

  /** All portraits in the order of the table. */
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
