import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_card_superskillshow_item {
  /** The picture, or the first part of the names of several. */
  sk_bg: string;
  /** It comes, stays and goes: scale, transparency and milliseconds. */
  sk_begin_scale: number;
  sk_begin_alpha: number;
  sk_mid_scale: number;
  sk_mid_alpha: number;
  sk_mid_time: number;
  sk_mid_pause: number;
  sk_end_scale: number;
  sk_end_alpha: number;
  sk_end_time: number;
  /** Pixels above the head. */
  sk_offsety: number;
  sk_back_effect: string;
  sk_front_effect: string;
}

/** The pictures that come up behind a hero with his greatest skill. */
export class s_card_superskillshow extends BaseDataJsonReader<s_card_superskillshow_item> {
  declare static readonly Ins: s_card_superskillshow;

  GetItem(id: number): s_card_superskillshow_item | undefined {
    return this.getItem(id);
  }
}
TBDataMgr.DclIns(s_card_superskillshow, 's_card_superskillshow');
