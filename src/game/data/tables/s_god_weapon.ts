import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_god_weapon_star } from './s_god_weapon_star';

export class s_god_weapon_item {
  declare sk_id: number;
  /** Only this hero makes it shine. */
  declare sk_belong_card_type: number;
  declare sk_group: number;
  declare sk_init_star: number;
  declare sk_name: string;
  declare sk_img: string;
  // What activates it, and what does so as well.
  declare sk_active_item_type: number;
  declare sk_active_item_num: number;
  declare sk_active_replace_item: number;
  declare sk_active_replace_num: number;
  /** Every weapon of this group must be there first. */
  declare sk_active_need_group: number;

  GetType(isReplacement: boolean): number {
    return isReplacement ? this.sk_active_replace_item : this.sk_active_item_type;
  }

  GetNum(isReplacement: boolean): number {
    return isReplacement ? this.sk_active_replace_num : this.sk_active_item_num;
  }
}

/** God weapons. */
export class s_god_weapon extends KeyedTable<s_god_weapon_item> {
  declare static readonly Ins: s_god_weapon;
  protected override readonly rowCls = s_god_weapon_item;
  protected override readonly followsKeyPath = false;
  private readonly dicData = this.listOf((row) => row.sk_id, 'sk_group');

  QueryGroup(group: number): number[] | undefined {
    const ids = this.dicData.get(group);
    return ids.length ? [...new Set(ids)] : undefined;
  }

  /** How brightly the weapon shines on its hero, 1 to 4; 0 on all others. */
  QueryRank(cardType: number, weapon: number, star: number): number {
    return this.getItem(weapon)?.sk_belong_card_type === cardType ? s_god_weapon_star.Star2Rank(star) : 0;
  }
}
TBDataMgr.DclIns(s_god_weapon, 's_god_weapon');
