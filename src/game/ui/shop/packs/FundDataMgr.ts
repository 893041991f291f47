import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { GrowthFlag } from '#game/flag/shop/GrowthFlag';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgCard2';

/** One reward of a fund. Its type and condition are the keys of its row in `s_fund`. */
export interface UserFundData {
  readonly u8Type: number;
  readonly u32Condition: number;
  readonly u8HadReceiveGift: boolean;
}

/** The growth funds: whether the player has bought them, and which rewards he has received. */
export class FundDataMgr {
  static get Ins(): FundDataMgr {
    return singleton(this);
  }

  /** "type/condition" → reward, with keys like "1/20". */
  private readonly m_UserInfo = new Map<string, UserFundData>();
  private m_BuyNum = 0;
  private m_IsBuyFund = false;

  IsReceiveGift(type: number, condition: number): boolean {
    return !!this.m_UserInfo.get(`${type}/${condition}`)?.u8HadReceiveGift;
  }

  /** How many purchases there were. The rewards of type 2 depend on it. */
  GetBuyNum(): number {
    return this.m_BuyNum;
  }

  GetIsBuy(): boolean {
    return this.m_IsBuyFund;
  }

  SetIsBuy(value: number): void {
    this.m_IsBuyFund = value === 1;
    GrowthFlag.Ins.Notify();
  }

  parseUserInfo(buf: InBuffer): void {
    const { buyNum, gifts } = readRecord(buf, wire.parseFundInfo);
    this.m_BuyNum = buyNum;
    for (const { u8Type, u32Condition, u8HadReceiveGift } of gifts)
      this.m_UserInfo.set(`${u8Type}/${u32Condition}`, { u8Type, u32Condition, u8HadReceiveGift: u8HadReceiveGift === 1 });
    for (const type of new Set(gifts.map(({ u8Type }) => u8Type))) Observer.dispatchEvent(Evt.fundRecordArrived, type);
    GrowthFlag.Ins.Notify();
  }

  ReloginClearData(): void {
    this.m_UserInfo.clear();
    this.m_BuyNum = 0;
    this.m_IsBuyFund = false;
  }
}
