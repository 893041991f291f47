import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_card_talent_lev_item {
  sk_quality = 0;
  sk_star = 0;
  sk_lev = 0;
  /** The experience for the next level; 0 at the last one. */
  sk_need_exp = 0;
  sk_hp = 0;
  sk_atk = 0;
  sk_def = 0;
  /** The increase of the three attributes above, in ten-thousandths. */
  sk_base_attr_add_rate = 0;
}

/** The levels of talents, by quality and star. */
export class s_card_talent_lev extends KeyedTable<s_card_talent_lev_item> {
  declare static readonly Ins: s_card_talent_lev;
  protected override readonly rowCls = s_card_talent_lev_item;
  private readonly levels = this.first('sk_quality', 'sk_star', 'sk_lev');
  private readonly top = this.highest('sk_lev', 'sk_quality', 'sk_star');

  QueryByLev(quality: number, level: number, star = 0): s_card_talent_lev_item | undefined {
    return this.levels.get(quality, star, level);
  }

  QueryMinByStar(quality: number, star = 0): s_card_talent_lev_item | undefined {
    return this.QueryByLev(quality, 0, star);
  }

  QueryMaxByStar(quality: number, star = 0): s_card_talent_lev_item | undefined {
    return this.top.row(quality, star);
  }

  /** The experience for the last level of a star. */
  QueryMaxExpByStar(quality: number, star = 0): number {
    return this.QueryByLev(quality, this.top.get(quality, star) - 1, star)?.sk_need_exp ?? 0;
  }

  /** The experience that a talent still needs for the last level of a star. */
  Query2MaxExpByStar(quality: number, star: number, level: number, exp: number): number {
    const open = this.levels.values(quality, star).filter((row) => row.sk_lev >= level);
    return open.reduce((sum, row) => sum + row.sk_need_exp, 0) - exp;
  }

  /** All experience that a talent has received so far. */
  QueryTalent2Exp(quality: number, star: number, level: number, exp: number): number {
    let total = 0;
    for (let each = 0; each <= star; each++) total += this.Query2MaxExpByStar(quality, each, 0, 0);
    return total - this.Query2MaxExpByStar(quality, star, level, exp);
  }
}
TBDataMgr.DclIns(s_card_talent_lev, 's_card_talent_lev');
