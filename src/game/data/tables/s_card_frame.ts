import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_card_frame_item {
  /** The name of the quality: "SR", "SSR", "HUR". */
  sk_quality = '';
  sk_qua_img = '';
  /** The number beside the name; 0 for none. */
  sk_hur_star_num = 0;
  sk_head_corner = '';
  /** The frame and the background of a portrait. */
  sk_bust = '';
  sk_base = '';
}

/** The names and pictures for each star of heroes. */
export class s_card_frame extends KeyedTable<s_card_frame_item> {
  declare static readonly Ins: s_card_frame;
  protected override readonly rowCls = s_card_frame_item;

  QueryQua(star: number): string {
    return this.getItem(star)?.sk_quality ?? '';
  }
}
TBDataMgr.DclIns(s_card_frame, 's_card_frame');
