import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_config } from './s_config';

export class s_rune_absorb_item {
  sk_quality = 0;
  sk_lev = 0;
  sk_cost_type1 = 0;
  sk_cost_num1 = 0;
  /** The quality of the runes to give away; 0 for none. */
  sk_cost_type2 = 0;
  sk_cost_num2 = 0;

  /** How much of the first cost the player gets back when he resets the rune. `restBack2` is the same for the second cost. */
  get restBack(): number {
    return givenBack(this.sk_cost_num1);
  }
  get restBack2(): number {
    return givenBack(this.sk_cost_num2);
  }
}

/** The cost of each star of runes, by quality. */
export class s_rune_absorb extends KeyedTable<s_rune_absorb_item> {
  declare static readonly Ins: s_rune_absorb;
  protected override readonly rowCls = s_rune_absorb_item;
  private readonly mCache = this.last('sk_quality', 'sk_lev');

  QueryItem(quality: number, star: number): s_rune_absorb_item | undefined {
    return this.mCache.get(quality, star);
  }
}
TBDataMgr.DclIns(s_rune_absorb, 's_rune_absorb');

const givenBack = (cost: number) => Math.floor((cost * s_config.Ins.QueryVal('RUNE_RESET_BACK')) / 10000) || 0;
