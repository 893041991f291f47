import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { item } from '#game/ui/common/item';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import type { PageSpec } from '../frame/page/ActPage';
import { LoggedOffer, offerParts } from './LoggedOffer';
import { GiftLog, WndAct_ReturnGiftLogTbl } from './logRows';
import { WndActReturnGiftLog } from './logWindows';
import { rebateFor } from './rebateFor';

const DIAMONDS_A_UNIT = 10;

const parts = { ...offerParts, ListLog: rows(WndAct_ReturnGiftLogTbl), username: Label, item1: Component };

/** Diamonds back for a recharge. The VIP level that the server has recorded chooses how many. */
export class WndActReturnGift extends LoggedOffer<typeof parts> {
  static get Ins(): WndActReturnGift {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndActReturnGift, act: Act.rebate, countdown: 'end' };
  protected readonly logType = GiftLog.rebate;

  /** The key of a VIP level's tier in `ReturnGiftByVip`. */
  GetGiftByVip(vip: number): number {
    return rebateFor(vip)?.vip ?? 0;
  }

  override OnUpdateUI(): void {
    const { ui, info } = this;
    const tier = info && rebateFor(info.i64FlagExtra3);
    if (!tier) return;
    const own = ZXComAttrMgr.Ins;
    SetUserNameWithGrowthVip(ui.username, own.Query(Attr.roleName, ''), own.Query(Attr.growthVipLevel, 0));
    item.SetBase(ui.item1, new ItemBase(Item.diamonds, tier.AwardEmoney));
    this.showMissing((tier.NeedEmoney - info.i64FlagExtra2) / DIAMONDS_A_UNIT);
  }

  protected OnBtnMoreLog(): void {
    WndActReturnGiftLog.Ins.Open();
  }
}

registerWindow('WndActReturnGift', WndActReturnGift, parts, DIALOG);
