import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_card_frame_item {
  /** Its name: "SR", "SSR", "HUR". */
  declare sk_quality: string;
  declare sk_qua_img: string;
  /** Stars beside the name. */
  declare sk_hur_star_num: number;
  declare sk_head_corner: string;
  /** The frame and the ground of a portrait. */
  declare sk_bust: string;
  declare sk_base: string;
}

/** How the stars of heroes are shown. */
export class s_card_frame extends BaseDataJsonReader<s_card_frame_item> {
  static get Ins(): s_card_frame {
    return singleton(this);
  }
  protected override readonly rowCls = s_card_frame_item;

  Query(star: number): s_card_frame_item | undefined {
    return this.getItem(star);
  }

  QueryQua(star: number): string {
    return this.getItem(star)?.sk_quality ?? '';
  }
}
TBDataMgr.DclIns(s_card_frame, 's_card_frame');
