import { type EffectBase, effectsOf } from '../EffectBase';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { ZX_GLOBAL } from '../ZX_GLOBAL';

export class s_gem_star_item {
  sk_id = 0;
  sk_name = '';
  /** The cost of making this gem from the previous star. */
  sk_cost_item_type = 0;
  sk_cost_item_num = 0;

  get ActAttr(): EffectBase[] {
    return effectsOf(this);
  }
}

/** The best gem for each place. */
type Gems = Record<number, number>;

/** The gems of god weapons. A gem's id is type × 1000 + place × 100 + star. */
export class s_gem_star extends KeyedTable<s_gem_star_item> {
  declare static readonly Ins: s_gem_star;
  protected override readonly rowCls = s_gem_star_item;
  private readonly dicData = this.first(
    (row) => s_gem_star.GetTypeID(row.sk_id),
    (row) => s_gem_star.GetPos(row.sk_id),
  );

  Alllist(): s_gem_star_item[] {
    return this.rows();
  }

  /** The best gems of all types, by type and place. */
  AllBook(): Record<number, Gems> {
    const types = Object.keys(this.dicData.map()).map(Number);
    return Object.fromEntries(types.map((type) => [type, this.QueryMaxBookByType(type)]));
  }

  QueryMaxBookByType(type: number): Gems {
    const places = Object.keys(this.dicData.map(type)).map(Number);
    return Object.fromEntries(places.map((place) => [place, type * 1000 + place * 100 + ZX_GLOBAL.GM_MAX_STAR]));
  }

  static GetTypeID(gem: number): number {
    return Math.floor(gem / 1000);
  }

  static GetPos(gem: number): number {
    return Math.floor(gem / 100) % 10;
  }

  static GetStar(gem: number): number {
    return gem % 100;
  }
}
TBDataMgr.DclIns(s_gem_star, 's_gem_star');
