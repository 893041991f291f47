import { strGet } from '#core/base/strings';
import { gPlatUserInfo } from '../../model/PlatformUserInfo';
import { type EffectBase, effectsOf } from '../EffectBase';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

const NO_FRAME = 22000100;
const NO_FRAME_TEXT = 22000101;
const NO_RIBBON = 440000620;
const DEFAULT_PICTURE = 440000619;
const OWN_PICTURE = 440000622;
const PLAIN_BUBBLE = 440000621;

const DEFAULT_HEAD = 'card_100110_png';

export class s_decorate_item {
  sk_id = 0;
  /** 1 head frame, 2 name frame, 3 head icon, 4 chat bubble. */
  sk_equip_type = 0;
  sk_name = '';
  sk_desc = '';
  sk_item_desc = '';
  sk_decorate_img = '';
  sk_valid_time = 0;
  /** The channels that offer the decoration, separated by commas; 0 for all. */
  sk_sdk_type = '';

  get ActAttr(): EffectBase[] {
    return effectsOf(this);
  }

  GetActAttr(): EffectBase[] {
    return this.ActAttr;
  }

  // These methods turn the row into the default decoration of a kind, for players who have chosen none.

  Rest(): this {
    return this.plain(strGet(NO_FRAME), strGet(NO_FRAME_TEXT), 'HeadFrame_0_png');
  }

  RestNameFrame(): this {
    return this.plain(strGet(NO_RIBBON), strGet(NO_RIBBON), '');
  }

  RestIcon(): this {
    return this.plain(strGet(DEFAULT_PICTURE), strGet(DEFAULT_PICTURE), DEFAULT_HEAD);
  }

  /** The player's picture on the platform. */
  RestWxIcon(): this {
    return this.plain(strGet(OWN_PICTURE), strGet(OWN_PICTURE), gPlatUserInfo.avatarUrl || DEFAULT_HEAD);
  }

  RestBubble(): this {
    return this.plain(strGet(PLAIN_BUBBLE), strGet(PLAIN_BUBBLE), 'chatbg_0_png');
  }

  private plain(name: string, description: string, image: string): this {
    return Object.assign(this, {
      sk_id: 0,
      sk_equip_type: 1,
      sk_valid_time: 0,
      sk_desc: '',
      sk_name: name,
      sk_item_desc: description,
      sk_decorate_img: image,
    });
  }
}

/** Decorations for players: frames, head icons and chat bubbles. */
export class s_decorate extends KeyedTable<s_decorate_item> {
  declare static readonly Ins: s_decorate;
  protected override readonly rowCls = s_decorate_item;
  private readonly dicData = this.list('sk_equip_type');

  /** The decorations of a kind. */
  QueryByType(type: number): s_decorate_item[] {
    return this.dicData.get(type);
  }
}
TBDataMgr.DclIns(s_decorate, 's_decorate');
