import { EffectBase } from '../EffectBase';
import { filledColumns, numberIn } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** The visual rank of a level. Higher ranks have more splendid fonts. */
export enum GloryRank {
  e_glory_rank_none = 0,
  e_glory_rank1 = 1,
  e_glory_rank2 = 2,
  e_glory_rank3 = 3,
  e_glory_rank4 = 4,
  e_glory_rank5 = 5,
  e_glory_rank6 = 6,
  e_glory_rank7 = 7,
  e_glory_rank8 = 8,
  e_glory_rank9 = 9,
  e_glory_rank10 = 10,
}

/** The numbers in the font names, by rank. */
const FONTS = [42, 42, 43, 43, 44, 44, 45, 46, 47, 48, 49];

export class s_league_glory_item {
  sk_id = 0;
  /** The level that the player sees. */
  sk_lev = 0;
  /** The total points for reaching the level. */
  sk_point = 0;
  sk_font_type = GloryRank.e_glory_rank_none;

  private effects?: EffectBase[];

  /** The level's attributes, including those with the value 0 at the first level. */
  get arrEft(): EffectBase[] {
    return (this.effects ??= filledColumns(this, 'sk_attr_type').map(
      (type, i) => new EffectBase(type, numberIn(this, `sk_attr_val${i + 1}`)),
    ));
  }

  get font(): string {
    return `ywmf0${FONTS[this.sk_font_type] ?? FONTS[GloryRank.e_glory_rank_none]}_fnt`;
  }
}

/** The glory levels that a family's members earn for themselves. */
export class s_league_glory extends KeyedTable<s_league_glory_item> {
  declare static readonly Ins: s_league_glory;
  protected override readonly rowCls = s_league_glory_item;
}
TBDataMgr.DclIns(s_league_glory, 's_league_glory');
