import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

const CERTAIN = 10000;

export class s_rune_merge_item {
  sk_quality = 0;
  sk_num = 0;
  /** The chance of success in ten-thousandths. */
  sk_suc_rate = 0;
  sk_cost_type = 0;
  sk_cost_num = 0;
  /** The smelting points that merging gives. */
  sk_smelt_val = 0;
  /** A rune that represents the result. */
  sk_target_rune = 0;
}

type ByNumber = KeyMap<s_rune_merge_item>;

/** The cost of merging runes, by their quality and number. */
export class s_rune_merge extends BaseDataJsonReader<s_rune_merge_item> {
  declare static readonly Ins: s_rune_merge;
  protected override readonly rowCls = s_rune_merge_item;
  private readonly dicData = this.last('sk_quality', 'sk_num');
  private readonly dicPct = this.last((row) => (row.sk_suc_rate === CERTAIN ? row.sk_quality : 'uncertain'));

  Query(quality: number, count: number): s_rune_merge_item | undefined {
    return this.dicData.get(quality, count);
  }

  QueryAll(): KeyMap<ByNumber> {
    return this.dicData.map();
  }

  /** The rows of a quality, by the number of runes. Undefined if it cannot be merged. */
  QueryQua(quality: number): ByNumber | undefined {
    return this.dicData.below(quality);
  }

  QuerySucByQua(quality: number): s_rune_merge_item | undefined {
    return this.dicPct.get(quality);
  }
}
TBDataMgr.DclIns(s_rune_merge, 's_rune_merge');
