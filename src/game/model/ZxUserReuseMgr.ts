import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { IsCzGift, IsSignInGift } from '#game/data/itemKinds';
import { REUSE_UNLOCK_TYPE, s_reuse_item } from '#game/data/tables/s_reuse_item';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';
import { ZXComAttrMgr } from './ZXComAttrMgr';

/** How many steps of a gift were taken, and how many are unlocked. `mGotData` is a date (YYMMDD). */
export type UserReuseItemInfo = RecordOf<typeof wire.reusableGift>;

/** The steps of a gift that comes with a recharge: a free part, and one for those who have paid. */
const FREE_PART = 1;
const PAID_PART = 2;

/** Gifts in the bag that are opened step by step: by signing in, or by a recharge. */
export class ZxUserReuseMgr {
  static get Ins(): ZxUserReuseMgr {
    return singleton(this);
  }

  private readonly mReuseList = new Map<number, UserReuseItemInfo>();

  QueryType(itemType: number): UserReuseItemInfo | undefined {
    return this.mReuseList.get(itemType);
  }

  /** Whether a step can be taken. `otherwise` is returned for all other items. */
  GetFlag(itemType: number, otherwise = false): boolean {
    const info = this.QueryType(itemType);
    if (IsSignInGift(itemType)) {
      const steps = s_reuse_item.Ins.QueryType(REUSE_UNLOCK_TYPE.SGIN, itemType);
      if (!steps?.length) return otherwise;
      return !!info && info.mCurValue < info.mTotalValue && steps[0].sk_value <= info.mTotalValue;
    }
    if (!IsCzGift(itemType)) return otherwise;
    return !!info && (info.mCurValue < FREE_PART || (info.mCurValue === FREE_PART && info.mTotalValue === PAID_PART));
  }

  ParseInfo(buf: InBuffer): void {
    this.store([readRecord(buf, wire.ParseReuseInfo)]);
  }

  ParseInfoDel(buf: InBuffer): void {
    const { mItemType } = readRecord(buf, wire.ParseReuseInfoDel);
    this.mReuseList.delete(mItemType);
    ZXComAttrMgr.Ins.parseUserReuseDel(mItemType);
    Observer.dispatchEvent(Evt.reuseGiftRemoved, mItemType);
  }

  ParseList(buf: InBuffer): void {
    this.mReuseList.clear();
    this.store(readRecord(buf, wire.ParseReuseList));
  }

  /** Stores the gifts, and adds them to the bag. */
  private store(gifts: readonly UserReuseItemInfo[]): void {
    for (const gift of gifts) {
      this.mReuseList.set(gift.mItemType, gift);
      ZXComAttrMgr.Ins.parseUserReuse(gift);
    }
    for (const { mItemType } of gifts) Observer.dispatchEvent(Evt.reuseGiftArrived, mItemType);
  }

  Clear(): void {
    this.mReuseList.clear();
  }

  ReloginClearData(): void {
    this.Clear();
  }
}
