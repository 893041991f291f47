import { ZXGodWeaponMgr } from '../../ui/forge/ZXGodWeaponMgr';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_gem_star } from './s_gem_star';

export interface s_gem_suit_item {
  sk_id: number;
  /** The type of the gems. */
  sk_type: number;
  /** So many of this star or better. */
  sk_need_num: number;
  sk_need_star: number;
  sk_effect_skill: number;
  sk_gem_icon: string;
  sk_name: string;
}

/** What gems of one type do together in a god weapon. */
export class s_gem_suit extends KeyedTable<s_gem_suit_item> {
  declare static readonly Ins: s_gem_suit;
  private readonly dicData = this.last('sk_type', 'sk_id');
  private readonly types = this.listOf((row) => row.sk_type);

  Alllist(): s_gem_suit_item[] {
    return this.rows();
  }

  /** In the order of the table. */
  GetAllTypeList(): number[] {
    return [...new Set(this.types.get())];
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

  /** Whether the player's god weapon holds such a suit. */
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
