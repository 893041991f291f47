import { strFormat } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { registerWindow } from '#core/window/WND_INFO';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { BuyType } from '#wire/BuyType';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { checkNotOver } from '../frame/page/ending';
import { registerActs } from '../frame/registry';
import { SPECIAL_PRICE } from './arenaActs';

const DISCOUNT = 440000547;
const REALLY_BUY = 700000006;
const BOUGHT = 10300001;
const NOT_BOUGHT = 10300002;

const parts = { reward_item: Component, reward_item1: Component, dis_G: Group, discount_num: Label, btnbuy: Button };

/** The arena's special offer, which is dearer with each purchase of a day. */
export class WndActEudemonArenaBuy extends ActPage<typeof parts> {
  static get Ins(): WndActEudemonArenaBuy {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndActEudemonArenaBuy, act: SPECIAL_PRICE, countdown: 'midnight' };

  private readonly buying = new RequestGuard(Evt.specialPriceAnswered);

  GetBuyFlag(): boolean {
    return !!this.info && this.purchases < ZX_GLOBAL.EudemonArenaBuyFlagTimes && CheckItemNum(Item.diamonds, this.price);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnbuy, () => this.OnBtnBuy());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const goods = s_gift.Ins.Query(this.info?.u32Param2 ?? 0);
    const discount = ZX_GLOBAL.EudemonArenaBuyToDisCount(this.purchases);
    if (!goods.length) return;
    showRewards([ui.reward_item, ui.reward_item1], goods);
    ui.btnbuy.label = String(this.price);
    visible(ui.dis_G, discount > 0);
    ui.discount_num.text = strFormat(DISCOUNT, discount);
  }

  private get purchases(): number {
    return this.info?.i64FlagExtra1 ?? 0;
  }

  private get price(): number {
    return s_sacrifice_price.Ins.QueryPrice(BuyType.eudemonArenaOffer, this.purchases);
  }

  private OnBtnBuy(): void {
    // Until the last purchase is answered, the price is not known.
    if (!this.info || this.buying.busy || !checkNotOver(SPECIAL_PRICE) || !CheckItemNum(Item.diamonds, this.price, true)) return;
    const buy = () =>
      this.buying.send(MsgKVRE.SpecialPriceBuyReq(), (ok) => (ok ? successTip_strGet(BOUGHT) : errorTip_strGet(NOT_BOUGHT)));
    const question = tmpConfirmInfo.get().SetBtnNum(2).SetContent(strFormat(REALLY_BUY, this.price));
    question.SetCheckType(ConfirmKey.specialPriceEudemon).SetCbFunc(buy).OpenWnd();
  }
}

registerWindow('WndActEudemonArenaBuy', WndActEudemonArenaBuy, parts);
registerActs(SPECIAL_PRICE, { page: 'WndActEudemonArenaBuy', onlyDot: () => WndActEudemonArenaBuy.Ins.GetBuyFlag() });
