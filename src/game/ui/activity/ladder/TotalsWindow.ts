import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import type { WindowOptions } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { checkNotOver } from '../frame/page/ending';
import { hasPackage } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import type { Totals } from './totals';

const slotParts = { item: Component };

/** One item type of a total. */
export class TotalTbl extends BaseItemRenderer<typeof slotParts, ItemBase> {
  OnDataChg(): void {
    item.SetBase(this.ui.item, this.data);
  }
}

registerView('TotalTbl', TotalTbl, slotParts, 'Reward_order_Buy_tblSkin');

/** Without the lower list the frame keeps this share of its height. */
const SHORT_FRAME = 0.75;

/** `DataList0` shows everything and `DataList1` what can be taken at once. */
export const totalsParts = {
  DataList0: rows(TotalTbl),
  DataList1: rows(TotalTbl),
  g_bottom: UIComponent,
  img_bg: UIComponent,
  btnGet: Button,
};

/** The window stands above the hubs, and so does the dark ground behind it. */
export const TOTALS_WINDOW: WindowOptions = {
  skin: 'RewardOrderBuySkin',
  uiZIndex: WND.WndRewardOrderBuy,
  need_black: WND.WndRewardOrderBuy,
  ani: true,
};

/** A pass as it is sold. */
export interface PassSale {
  readonly totals: Totals;
  readonly price: string;
  /** Whether the price is in diamonds. */
  readonly isForDiamonds?: boolean;
  readonly isBought: boolean;
  /** Begins the purchase. Returns false if there is nothing to wait for; the window closes then. */
  buy(): boolean;
}

/** Shows what a pass brings before it is bought, and closes when it is paid. */
export abstract class TotalsWindow extends UIBase<typeof totalsParts> {
  private readonly mListUp = new ArrayCollection<ItemBase>();
  private readonly mListDown = new ArrayCollection<ItemBase>();

  /** The pass as it is sold now; undefined while its rows or its activity are unknown. */
  protected abstract get sale(): PassSale | undefined;

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
    this.ui.DataList0.dataProvider = this.mListUp;
    this.ui.DataList1.dataProvider = this.mListDown;
  }

  override OnInit(): void {
    this.AddObserver(Evt.paymentDone, this.SimpleClose);
    // The next pass may have begun, and the player would pay for something else than he has read.
    this.AddObserver(Evt.newDay, this.SimpleClose);
  }

  override OnUpdateUI(): void {
    const { ui, sale } = this;
    const { all = [], atOnce = [] } = sale?.totals ?? {};
    this.mListUp.source = [...all];
    this.mListDown.source = [...atOnce];
    visible(ui.g_bottom, atOnce.length > 0);
    ui.img_bg.scaleY = atOnce.length ? 1 : SHORT_FRAME;
    ui.btnGet.label = sale?.price ?? '';
    ui.btnGet.icon = sale?.isForDiamonds ? IconInfoMgr.Ins.QueryItem(Item.diamonds) : '';
  }

  override OnHideWindow(): void {
    this.mListUp.removeAll();
    this.mListDown.removeAll();
  }

  protected OnBtnGet(): void {
    const { sale } = this;
    if (!sale || sale.isBought || !sale.buy()) this.SimpleClose();
  }
}

/** The price of a recharge package, and the way to buy it. With `actId` it can be bought only until that activity ends. */
export const soldAs = (packageId: number, actId?: number): Pick<PassSale, 'price' | 'buy'> => ({
  price: priceOfPack(packageId),
  buy() {
    if (!hasPackage(packageId) || (actId && !checkNotOver(actId))) return false;
    DoAddRmb(packageId);
    return true;
  },
});
