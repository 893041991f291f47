import { RandGet, RandRange } from '#core/base/random';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_chat_item {
  sk_desc: string;
  sk_lev_mix: number;
  sk_lev_max: number;
  sk_vip_mix: number;
  sk_vip_max: number;
  sk_quantity_mix: number;
  sk_quantity_max: number;
}

/** What is said in a chat where nobody speaks, and by whom. */
export class s_chat extends BaseDataJsonReader<s_chat_item> {
  declare static readonly Ins: s_chat;

  GetRandItem(): s_chat_item | undefined {
    const lines = this.rows();
    return lines[RandGet(lines.length)];
  }

  GetRandomNum(low: number, high: number): number {
    return RandRange(low, high);
  }
}
TBDataMgr.DclIns(s_chat, 's_chat');
