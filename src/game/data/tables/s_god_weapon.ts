import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_god_weapon_star } from './s_god_weapon_star';

export class s_god_weapon_item {
  sk_id = 0;
  /** The hero to whom the weapon belongs. It shines only on him. */
  sk_belong_card_type = 0;
  sk_group = 0;
  sk_init_star = 0;
  sk_name = '';
  sk_img = '';
  // The item that activates the weapon, and the one that may replace it.
  sk_active_item_type = 0;
  sk_active_item_num = 0;
  sk_active_replace_item = 0;
  sk_active_replace_num = 0;
  /** The group whose weapons the player must all have first. */
  sk_active_need_group = 0;

  GetType(isReplacement: boolean): number {
    return isReplacement ? this.sk_active_replace_item : this.sk_active_item_type;
  }

  GetNum(isReplacement: boolean): number {
    return isReplacement ? this.sk_active_replace_num : this.sk_active_item_num;
  }
}

export class s_god_weapon extends KeyedTable<s_god_weapon_item> {
  declare static readonly Ins: s_god_weapon;
  protected override readonly rowCls = s_god_weapon_item;
  protected override readonly ownKeyPath = null;
  private readonly dicData = this.distinct((row) => row.sk_id, 'sk_group');

  QueryGroup(group: number): number[] | undefined {
    return this.dicData.ifAny(group);
  }

  /** How brightly the weapon shines on a hero: 1 to 4 on its own hero, 0 on all others. */
  QueryRank(cardType: number, weapon: number, star: number): number {
    return this.getItem(weapon)?.sk_belong_card_type === cardType ? s_god_weapon_star.Star2Rank(star) : 0;
  }
}
TBDataMgr.DclIns(s_god_weapon, 's_god_weapon');
