/** The two limited gifts of the void realm: the window that announces one, and the window that sells it. */

import { singleton } from '#core/host/singleton';
import { each, type NoParts, type Parts } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_limit_gift, type s_limit_gift_item } from '#game/data/tables/s_limit_gift';
import { Countdown } from '#game/ui/activity/frame/page/Countdown';
import { diamondsOfPack, goodsParts, showGoods } from '#game/ui/activity/frame/page/offers';
import { priceOfPack } from '#game/ui/activity/frame/page/packs';
import { CalcuEmoney } from '#game/ui/common/main/rewards';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { DoAddRmb } from '../pay/DoAddRmb';
import { USER_LIMIT_GIFT_TYPE, ZxLimitgiftMgr } from './ZxLimitgiftMgr';

abstract class VoidGiftWindow<P extends Parts = NoParts> extends UIBase<P> {
  /** A relogin need not clear this, because each opening sets it. */
  static readonly keptAtRelogin = ['mLimitType'];

  protected abstract readonly windowId: number;
  protected mLimitType = USER_LIMIT_GIFT_TYPE.void_login;
  private readonly countdown = new Countdown(this, {
    to: () => ZxLimitgiftMgr.Ins.GetTimeLeft(this.mLimitType),
    form: 'hours',
    label: 'leftTime',
    onEnd: () => this.SimpleClose(),
  });

  Open(kind: USER_LIMIT_GIFT_TYPE): void {
    this.mLimitType = kind;
    UIMgr.Ins.OpenWindow(this.windowId);
  }

  override OnUpdateUI(): void {
    const { offer } = this;
    if (offer) this.show(offer, CalcuEmoney(s_gift.Ins.Query(offer.sk_gift), diamondsOfPack(offer.sk_lev_id, true).itemNum));
    this.countdown.start();
  }

  override OnHideWindow(): void {
    this.countdown.stop();
  }

  protected abstract show(offer: s_limit_gift_item, goods: readonly ItemBase[]): void;

  protected get offer(): s_limit_gift_item | undefined {
    const record = ZxLimitgiftMgr.Ins.GetData(this.mLimitType);
    return record && s_limit_gift.Ins.Query(record.id);
  }
}

const parts = { ...goodsParts, leftTime: Label, btnBuy: Button, img_done: UIComponent };

export class WndVoidLimitGift extends VoidGiftWindow<typeof parts> {
  static get Ins(): WndVoidLimitGift {
    return singleton(this);
  }

  protected readonly windowId = WND.WndVoidLimitGift;

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => this.offer && DoAddRmb(this.offer.sk_lev_id));
  }

  override OnInit(): void {
    this.AddObserver(Evt.limitedGiftChanged, this.SimpleClose);
    this.setCurState(`limit_${this.mLimitType}`);
  }

  protected show(offer: s_limit_gift_item, goods: readonly ItemBase[]): void {
    const { ui } = this;
    const isReceived = !!ZxLimitgiftMgr.Ins.GetData(this.mLimitType)?.ReceiverGift;
    showGoods(ui, goods);
    ui.btnBuy.label = priceOfPack(offer.sk_lev_id);
    visible(ui.btnBuy, !isReceived);
    visible(ui.img_done, isReceived);
  }
}

const pushParts = { title: Label, item: each(Component, 1, 4), gDesc: UIComponent, leftTime: Label, btnBuy: Button };

export class WndVoidLimitGiftPush extends VoidGiftWindow<typeof pushParts> {
  static get Ins(): WndVoidLimitGiftPush {
    return singleton(this);
  }

  protected readonly windowId = WND.WndVoidLimitGiftPush;

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => {
      WndVoidLimitGift.Ins.Open(this.mLimitType);
      this.SimpleClose();
    });
  }

  override OnInit(): void {
    this.AddObserver(Evt.limitedGiftChanged, this.OnUpdateUI);
  }

  protected show(offer: s_limit_gift_item, goods: readonly ItemBase[]): void {
    const { ui } = this;
    visible(ui.gDesc, false);
    ui.title.text = offer.sk_name;
    ui.btnBuy.label = priceOfPack(offer.sk_lev_id);
    showRewards(ui.item, goods);
  }
}

registerWindow('WndVoidLimitGift', WndVoidLimitGift, parts, DIALOG);
registerWindow('WndVoidLimitGiftPush', WndVoidLimitGiftPush, pushParts, { need_black: true, ani: true, opensByItself: true });
