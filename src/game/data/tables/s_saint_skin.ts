import { type EffectBase, effectsOf } from '../EffectBase';
import { KeyedTable } from '../reader/KeyedTable';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';
import { withThemeBonus } from './s_saint_skin_theme';

export class s_saint_skin_item {
  sk_id = 0;
  sk_theme_type = 0;
  sk_name = '';
  sk_icon = '';
  sk_quality = 0;
  /** Its picture, which is also its puzzle. */
  sk_bg = '';
  sk_effect = '';
  // What activates it, and what does so as well: the piece of its puzzle.
  sk_active_item_type = 0;
  sk_active_item_num = 0;
  sk_active_replace_item = 0;
  sk_active_replace_num = 0;
  // Who can wear it; camp 0 stands for all.
  sk_wear_camp = 0;
  sk_wear_card_star = 0;

  /** What all heroes gain. The caller's own list, as below. */
  get ActAttr(): EffectBase[] {
    return withThemeBonus(this.sk_theme_type, effectsOf(this, 'sk_active_attr_type', 'sk_active_attr_val'));
  }

  /** What its wearer gains. */
  get WearAttr(): EffectBase[] {
    return withThemeBonus(this.sk_theme_type, effectsOf(this, 'sk_wear_attr_type', 'sk_wear_attr_val'));
  }
}

type ById = KeyMap<s_saint_skin_item>;

/** Saints, each of a theme. Heroes can wear them. */
export class s_saint_skin extends KeyedTable<s_saint_skin_item> {
  declare static readonly Ins: s_saint_skin;
  protected override readonly rowCls = s_saint_skin_item;
  private readonly themes = this.last('sk_theme_type', 'sk_id');

  Alllist(): s_saint_skin_item[] {
    return this.rows();
  }

  QueryByThemeId(theme: number): ById {
    return this.themes.map(theme);
  }

  AllArrlist(theme: number): s_saint_skin_item[] {
    return this.themes.values(theme);
  }

  QueryItem(theme: number, id: number): s_saint_skin_item | undefined {
    return this.themes.get(theme, id);
  }

  /** By a piece of its puzzle. */
  QueryItemOfType(itemType: number): s_saint_skin_item | undefined {
    return this.rows().find((row) => row.sk_active_replace_item === itemType);
  }

  QueryPuzzleImg(itemType: number): string {
    return (itemType && this.QueryItemOfType(itemType)?.sk_bg) || '';
  }
}
TBDataMgr.DclIns(s_saint_skin, 's_saint_skin');
