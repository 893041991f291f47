import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_card_superskillshow_item {
  /** The picture, or the first part of the names of several. */
  sk_bg = '';
  /** The picture grows in, stays and fades out. Each phase has a scale, a transparency and milliseconds. */
  sk_begin_scale = 0;
  sk_begin_alpha = 0;
  sk_mid_scale = 0;
  sk_mid_alpha = 0;
  sk_mid_time = 0;
  sk_mid_pause = 0;
  sk_end_scale = 0;
  sk_end_alpha = 0;
  sk_end_time = 0;
  /** Pixels above the head. */
  sk_offsety = 0;
  sk_back_effect = '';
  sk_front_effect = '';
}

/** The pictures that appear behind a hero when he casts his strongest skill. */
export class s_card_superskillshow extends BaseDataJsonReader<s_card_superskillshow_item> {
  declare static readonly Ins: s_card_superskillshow;
  protected override readonly rowCls = s_card_superskillshow_item;

  GetItem(id: number): s_card_superskillshow_item | undefined {
    return this.getItem(id);
  }
}
TBDataMgr.DclIns(s_card_superskillshow, 's_card_superskillshow');
