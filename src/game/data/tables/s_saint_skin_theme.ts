import { ZxGodAreaMgr } from '#game/ui/hero/saints/ZxGodAreaMgr';
import type { EffectBase } from '../EffectBase';
import { KeyedTable } from '../reader/KeyedTable';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_saint_skin_theme_item {
  sk_id = 0;
  sk_type = 0;
  sk_rank = 0;
  /** The theme's name. Only the theme's first row has it. */
  sk_name = '';
  /** The least star of all the theme's saints for this level. */
  sk_need_skin_star = 0;
  /** The increase of the saints' attributes, in ten-thousandths. */
  sk_attr_add = 0;
}

type Rows = KeyMap<s_saint_skin_theme_item>;

/** The themes of saints, and the levels that a theme reaches when all its saints are there. */
export class s_saint_skin_theme extends KeyedTable<s_saint_skin_theme_item> {
  declare static readonly Ins: s_saint_skin_theme;
  protected override readonly rowCls = s_saint_skin_theme_item;
  private readonly levels = this.last('sk_type', 'sk_rank');
  private readonly top = this.highest('sk_rank', 'sk_type');
  private readonly firsts = this.first('sk_type');

  /** The rows of a theme, by level. */
  QueryAllByTheme(theme: number): Rows {
    return this.levels.map(theme);
  }

  /** The first row of each theme. */
  QueryThemeAll(): Rows {
    return this.firsts.map();
  }

  QueryThemeByid(theme: number): s_saint_skin_theme_item | undefined {
    return this.firsts.get(theme);
  }

  QueryItem(theme: number, level: number): s_saint_skin_theme_item | undefined {
    return this.levels.get(theme, level);
  }

  /** The highest level. */
  QueryMaxStar(theme: number): number {
    return this.top.get(theme);
  }

  /** The level of a theme, by the lowest star of its saints. */
  QueryLevByStar(theme: number, star: number): number {
    return this.levels.values(theme).findLast((row) => row.sk_need_skin_star <= star)?.sk_rank ?? 0;
  }
}
TBDataMgr.DclIns(s_saint_skin_theme, 's_saint_skin_theme');

/** Raises a saint's attributes by the bonus for his theme's level, and returns them. */
export function withThemeBonus(theme: number, effects: EffectBase[]): EffectBase[] {
  const themes = ZxGodAreaMgr.Ins;
  const level = themes.IsAllActMaster(theme) ? s_saint_skin_theme.Ins.QueryItem(theme, themes.MasterLev(theme)) : undefined;
  for (const effect of effects) effect.val += (effect.val * (level?.sk_attr_add ?? 0)) / 10000;
  return effects;
}
