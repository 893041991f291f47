/*
 * Lists the camp attributes that a rune of a given quality may get, each with its icon, type and
 * value. The rows are grouped by quality.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rune_camp_attr_preview_item {
  sk_quality = 0;
  sk_iconid = '';
  sk_attr_type = 0;
  sk_attr_val = 0;
}

/** The possible camp attributes of runes, by quality. */
export class s_rune_camp_attr_preview extends BaseDataJsonReader<s_rune_camp_attr_preview_item> {
  declare static readonly Ins: s_rune_camp_attr_preview;
  protected override readonly rowCls = s_rune_camp_attr_preview_item;
  /**
   * A quality can have several rows, so the index keeps a list instead of one row.
   */
  private readonly byQuality = this.list('sk_quality');

  QueryByQua(quality: number): s_rune_camp_attr_preview_item[] {
    return this.byQuality.get(quality);
  }
}
TBDataMgr.DclIns(s_rune_camp_attr_preview, 's_rune_camp_attr_preview');
