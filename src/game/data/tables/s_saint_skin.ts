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
  /** The saint's picture, which is also the picture of the puzzle. */
  sk_bg = '';
  sk_effect = '';
  // The item that activates the saint, and the one that may replace it: the piece of the puzzle.
  sk_active_item_type = 0;
  sk_active_item_num = 0;
  sk_active_replace_item = 0;
  sk_active_replace_num = 0;
  // The camp and the star of the heroes who can wear the saint. Camp 0 stands for all.
  sk_wear_camp = 0;
  sk_wear_card_star = 0;

  /** The attributes for all heroes. This and the next getter return a new list that the caller may change. */
  get ActAttr(): EffectBase[] {
    return withThemeBonus(this.sk_theme_type, effectsOf(this, 'sk_active_attr_type', 'sk_active_attr_val'));
  }

  /** The attributes for the hero who wears the saint. */
  get WearAttr(): EffectBase[] {
    return withThemeBonus(this.sk_theme_type, effectsOf(this, 'sk_wear_attr_type', 'sk_wear_attr_val'));
  }
}

type ById = KeyMap<s_saint_skin_item>;

/** Saints, which heroes can wear. Each belongs to a theme. */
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

  /** Finds a saint by the item type of his puzzle pieces. */
  QueryItemOfType(itemType: number): s_saint_skin_item | undefined {
    return this.rows().find((row) => row.sk_active_replace_item === itemType);
  }

  QueryPuzzleImg(itemType: number): string {
    return (itemType && this.QueryItemOfType(itemType)?.sk_bg) || '';
  }
}
TBDataMgr.DclIns(s_saint_skin, 's_saint_skin');
