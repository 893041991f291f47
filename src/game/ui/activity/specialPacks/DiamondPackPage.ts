import { strFormat } from '#core/base/strings';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemNum, ItemUnEnoughTips } from '#game/ui/common/main/spending';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { ActPage, type PageSpec } from '../frame/page/ActPage';

const TENTHS = 35000000001;

export const diamondPackParts = { reward_item: Component, discount_num: Label, btnbuy: Button };

const buying = new RequestGuard(Evt.diamondBuyAnswered);

/** The price of the next pack, and how many tenths of its full price that is. Purchases beyond the table cost what its last row says. */
export function diamondPackPrice(buyType: number, bought: number): { price: number; tenths: number } {
  const { sk_emoney_price: price = 0, sk_org_price = 1 } = s_sacrifice_price.Ins.QuerItem(buyType, bought) ?? {};
  return { price, tenths: Math.floor((price / (sk_org_price || 1)) * 10) };
}

/** The special pack of an activity, for diamonds. The activity's second parameter names its gift, and its progress counts the purchases. */
export abstract class DiamondPackPage extends ActPage<typeof diamondPackParts> {
  static override readonly keptAtRelogin = [...ActPage.keptAtRelogin, 'buyType'];

  protected readonly spec: PageSpec;
  private readonly buyType: number;

  protected constructor(window: number, act: number, buyType: number) {
    super();
    this.spec = { window, act, countdown: 'end', redraw: { acts: 'any' } };
    this.buyType = buyType;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnbuy, () => this.OnBtnBuy());
  }

  override OnUpdateUI(): void {
    const { ui, info } = this;
    if (!info) return;
    const { price, tenths } = diamondPackPrice(this.buyType, info.curPrg);
    showRewards([ui.reward_item], s_gift.Ins.Query(info.u32Param2));
    ui.discount_num.text = strFormat(TENTHS, tenths);
    ui.btnbuy.label = String(price);
  }

  private OnBtnBuy(): void {
    if (!this.info) return;
    const { price } = diamondPackPrice(this.buyType, this.info.curPrg);
    if (CheckItemNum(Item.diamonds, price)) buying.send(MsgCard2.CreateSacrifice(this.buyType));
    else ItemUnEnoughTips(Item.diamonds);
  }
}
