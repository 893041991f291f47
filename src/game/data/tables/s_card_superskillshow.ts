import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_card_superskillshow_item {
  /** The picture, or the first part of the names of several. */
  declare sk_bg: string;
  /** It comes, stays and goes: scale, transparency and milliseconds. */
  declare sk_begin_scale: number;
  declare sk_begin_alpha: number;
  declare sk_mid_scale: number;
  declare sk_mid_alpha: number;
  declare sk_mid_time: number;
  declare sk_mid_pause: number;
  declare sk_end_scale: number;
  declare sk_end_alpha: number;
  declare sk_end_time: number;
  /** Pixels above the head. */
  declare sk_offsety: number;
  declare sk_back_effect: string;
  declare sk_front_effect: string;
}

/** The pictures that come up behind a hero with his greatest skill. */
export class s_card_superskillshow extends BaseDataJsonReader<s_card_superskillshow_item> {
  static get Ins(): s_card_superskillshow {
    return singleton(this);
  }
  protected override readonly rowCls = s_card_superskillshow_item;

  GetItem(id: number): s_card_superskillshow_item | undefined {
    return this.getItem(id);
  }
}
TBDataMgr.DclIns(s_card_superskillshow, 's_card_superskillshow');
