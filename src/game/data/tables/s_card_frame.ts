import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_card_frame_item {
  /** Its name: "SR", "SSR", "HUR". */
  sk_quality: string;
  sk_qua_img: string;
  /** Stars beside the name. */
  sk_hur_star_num: number;
  sk_head_corner: string;
  /** The frame and the ground of a portrait. */
  sk_bust: string;
  sk_base: string;
}

/** How the stars of heroes are shown. */
export class s_card_frame extends KeyedTable<s_card_frame_item> {
  declare static readonly Ins: s_card_frame;

  QueryQua(star: number): string {
    return this.getItem(star)?.sk_quality ?? '';
  }
}
TBDataMgr.DclIns(s_card_frame, 's_card_frame');
