import { ZXGodWeaponMgr } from '#game/ui/forge/godWeapon/ZXGodWeaponMgr';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_gem_star } from './s_gem_star';

export class s_gem_suit_item {
  sk_id = 0;
  /** The type of the gems. */
  sk_type = 0;
  /** How many gems the suit needs, and the least star of each. */
  sk_need_num = 0;
  sk_need_star = 0;
  sk_effect_skill = 0;
  sk_gem_icon = '';
  sk_name = '';
}

/** The suits that gems of one type form in a god weapon. */
export class s_gem_suit extends KeyedTable<s_gem_suit_item> {
  declare static readonly Ins: s_gem_suit;
  protected override readonly rowCls = s_gem_suit_item;
  private readonly dicData = this.last('sk_type', 'sk_id');
  private readonly garr = this.distinct((row) => row.sk_type);

  Alllist(): s_gem_suit_item[] {
    return this.rows();
  }

  /** The types of all suits, in the order of the table. */
  GetAllTypeList(): number[] {
    return this.garr.get();
  }

  QueryByType(type: number): s_gem_suit_item[] {
    return this.dicData.values(type);
  }

  QueryImgByType(type: number): string {
    return this.QueryByType(type)[0]?.sk_gem_icon ?? '';
  }

  QueryNameByType(type: number): string {
    return this.QueryByType(type)[0]?.sk_name ?? '';
  }

  /** Whether the gems in the player's god weapon complete a suit. */
  CheckisAct(suit: s_gem_suit_item | undefined, godWeapon: number): boolean {
    const worn = suit && godWeapon ? ZXGodWeaponMgr.Ins.QueryGodWeapon(godWeapon) : undefined;
    if (!suit || !worn) return false;
    const counted = worn.WearGemArr.filter(
      (gem) => s_gem_star.Ins.Query(gem) && s_gem_star.GetTypeID(gem) === suit.sk_type && s_gem_star.GetStar(gem) >= suit.sk_need_star,
    );
    return counted.length >= suit.sk_need_num;
  }

  static GetTypeID(gem: number): number {
    return s_gem_star.GetTypeID(gem);
  }
}
TBDataMgr.DclIns(s_gem_suit, 's_gem_suit');
