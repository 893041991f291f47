/*
 * Reads kata cards whose type, quality and star are packed into the decimal digits of one id. The
 * row getters unpack the digits and Query2 packs them again to find a row, so both sides must
 * change together.
 */
import { EffectRow } from '../bases/EffectRow';
import { numberedColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_kata_card_item extends EffectRow {
  sk_id = 0;
  sk_card_name = '';
  sk_card_icon = '';
  sk_card_show = '';
  sk_show_point_x = 0;
  sk_show_point_y = 0;
  sk_desc = '';
  sk_sell_package = 0;

  // The id is type × 100 + quality × 10 + star.

  get sk_type(): number {
    return Math.floor(this.sk_id / 100);
  }
  get sk_qua(): number {
    // Drops the star digit, then keeps the last digit that remains: 1234 gives 123, then 3.
    return Math.floor(this.sk_id / 10) % 10;
  }
  get sk_star(): number {
    return this.sk_id % 10;
  }

  /** The relations to which the card belongs. Empty places are 0. */
  get arrTag(): number[] {
    return numberedColumns(this, 'sk_tag', 4);
  }
}

export class s_kata_card extends KeyedTable<s_kata_card_item> {
  declare static readonly Ins: s_kata_card;
  protected override readonly rowCls = s_kata_card_item;

  Query2(type: number, quality: number, star: number): s_kata_card_item | undefined {
    // Quality and star must stay within 0 to 9, or they carry: 1, 2 and 10 give 130, the id of
    // quality 3 and star 0.
    return this.getItem(type * 100 + quality * 10 + star);
  }
}
TBDataMgr.DclIns(s_kata_card, 's_kata_card');
