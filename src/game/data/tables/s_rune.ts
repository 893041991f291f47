import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rune_item {
  declare sk_id: number;
  declare sk_quality: number;
}

/** Runes, as items. */
export class s_rune extends BaseDataJsonReader<s_rune_item> {
  static get Ins(): s_rune {
    return singleton(this);
  }
  protected override readonly rowCls = s_rune_item;
  private readonly byQuality = this.first('sk_quality');

  Query(itemType: number): s_rune_item | undefined {
    return this.getItem(itemType);
  }

  /** The rune that stands for all of a quality. */
  QueryQua(quality: number): s_rune_item | undefined {
    return this.byQuality.get(quality);
  }
}
TBDataMgr.DclIns(s_rune, 's_rune');
