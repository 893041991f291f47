/*
 * Describes runes by id and quality, and picks one rune to stand for each quality.
 */
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rune_item {
  sk_id = 0;
  sk_quality = 0;
}

/** Runes, as items. */
export class s_rune extends KeyedTable<s_rune_item> {
  declare static readonly Ins: s_rune;
  protected override readonly rowCls = s_rune_item;
  /**
   * Many runes can share a quality, but this index gives a single row for each.
   */
  private readonly byQuality = this.first('sk_quality');

  /** The rune that represents a quality. */
  QueryQua(quality: number): s_rune_item | undefined {
    return this.byQuality.get(quality);
  }
}
TBDataMgr.DclIns(s_rune, 's_rune');
