import { type EffectBase, effectsOf } from '../EffectBase';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_saint_skin } from './s_saint_skin';
import { withThemeBonus } from './s_saint_skin_theme';

export class s_saint_skin_star_item {
  sk_skin_type = 0;
  sk_star = 0;
  sk_need_item_type = 0;
  sk_need_item_num = 0;

  private get theme(): number {
    return s_saint_skin.Ins.Query(this.sk_skin_type)?.sk_theme_type ?? 0;
  }

  get ActAttr(): EffectBase[] {
    return withThemeBonus(this.theme, effectsOf(this));
  }

  get WearAttr(): EffectBase[] {
    return withThemeBonus(this.theme, effectsOf(this, 'sk_wear_attr_type', 'sk_wear_attr_val'));
  }
}

/** The attributes and the cost of each star of saints. */
export class s_saint_skin_star extends KeyedTable<s_saint_skin_star_item> {
  declare static readonly Ins: s_saint_skin_star;
  protected override readonly rowCls = s_saint_skin_star_item;
  private readonly stars = this.last('sk_skin_type', 'sk_star');
  private readonly top = this.highest('sk_star', 'sk_skin_type');

  QueryItem(saint: number, star: number): s_saint_skin_star_item | undefined {
    return this.stars.get(saint, star);
  }

  QueryMaxStar(saint: number): number {
    return this.top.get(saint);
  }
}
TBDataMgr.DclIns(s_saint_skin_star, 's_saint_skin_star');
