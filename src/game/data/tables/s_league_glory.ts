import { EffectBase } from '../EffectBase';
import { filledColumns, numberIn } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** The fonts of its levels, by type. */
const FONTS = [42, 42, 43, 43, 44, 44, 45, 46, 47, 48, 49];

export class s_league_glory_item {
  declare sk_id: number;
  /** As it is shown. */
  declare sk_lev: number;
  /** Points that reach it, from the beginning. */
  declare sk_point: number;
  /** 1 to 10. */
  declare sk_font_type: number;

  private effects?: EffectBase[];

  /** The first level has values of 0, too. */
  get arrEft(): EffectBase[] {
    return (this.effects ??= filledColumns(this, 'sk_attr_type').map(
      (type, i) => new EffectBase(type, numberIn(this, `sk_attr_val${i + 1}`)),
    ));
  }

  get font(): string {
    return `ywmf0${FONTS[this.sk_font_type] ?? FONTS[0]}_fnt`;
  }
}

/** What members of a family earn for themselves. */
export class s_league_glory extends KeyedTable<s_league_glory_item> {
  declare static readonly Ins: s_league_glory;
  protected override readonly rowCls = s_league_glory_item;
}
TBDataMgr.DclIns(s_league_glory, 's_league_glory');
