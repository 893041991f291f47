import { RandGet, RandRange } from '#core/base/random';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_chat_item {
  sk_desc = '';
  sk_lev_mix = 0;
  sk_lev_max = 0;
  sk_vip_mix = 0;
  sk_vip_max = 0;
  sk_quantity_mix = 0;
  sk_quantity_max = 0;
}

/** Phrases of invented players, which fill an empty chat, and the range of their levels. */
export class s_chat extends BaseDataJsonReader<s_chat_item> {
  declare static readonly Ins: s_chat;
  protected override readonly rowCls = s_chat_item;

  GetRandItem(): s_chat_item | undefined {
    const lines = this.rows();
    return lines[RandGet(lines.length)];
  }

  GetRandomNum(low: number, high: number): number {
    return RandRange(low, high);
  }
}
TBDataMgr.DclIns(s_chat, 's_chat');
