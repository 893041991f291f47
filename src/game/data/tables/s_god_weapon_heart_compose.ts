import { KeyedTable } from '../reader/KeyedTable';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_god_weapon_heart_compose_item {
  sk_quality1 = 0;
  sk_quality2 = 0;
  sk_item_type1 = 0;
  sk_item_num1 = 0;
  sk_item_type2 = 0;
  sk_item_num2 = 0;
}

/** The cost of combining two hearts of god weapons, by their qualities. */
export class s_god_weapon_heart_compose extends KeyedTable<s_god_weapon_heart_compose_item> {
  declare static readonly Ins: s_god_weapon_heart_compose;
  protected override readonly rowCls = s_god_weapon_heart_compose_item;
  private readonly dicData = this.last('sk_quality1', 'sk_quality2');

  QueryItem(quality1: number, quality2: number): s_god_weapon_heart_compose_item | undefined {
    return this.dicData.get(quality1, quality2);
  }

  /** The rows for a first quality, by the second one. */
  QueryByItemType(quality1: number): KeyMap<s_god_weapon_heart_compose_item> {
    return this.dicData.map(quality1);
  }
}
TBDataMgr.DclIns(s_god_weapon_heart_compose, 's_god_weapon_heart_compose');
