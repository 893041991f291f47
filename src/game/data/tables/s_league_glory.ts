import { EffectBase } from '../EffectBase';
import { filledColumns, numberIn } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** How grand a level looks. */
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

/** The fonts of the ranks, in their order. */
const FONTS = [42, 42, 43, 43, 44, 44, 45, 46, 47, 48, 49];

export class s_league_glory_item {
  sk_id = 0;
  /** As it is shown. */
  sk_lev = 0;
  /** Points that reach it, from the beginning. */
  sk_point = 0;
  sk_font_type = GloryRank.e_glory_rank_none;

  private effects?: EffectBase[];

  /** The first level has values of 0, too. */
  get arrEft(): EffectBase[] {
    return (this.effects ??= filledColumns(this, 'sk_attr_type').map(
      (type, i) => new EffectBase(type, numberIn(this, `sk_attr_val${i + 1}`)),
    ));
  }

  get font(): string {
    return `ywmf0${FONTS[this.sk_font_type] ?? FONTS[GloryRank.e_glory_rank_none]}_fnt`;
  }
}

/** What members of a family earn for themselves. */
export class s_league_glory extends KeyedTable<s_league_glory_item> {
  declare static readonly Ins: s_league_glory;
  protected override readonly rowCls = s_league_glory_item;
}
TBDataMgr.DclIns(s_league_glory, 's_league_glory');
