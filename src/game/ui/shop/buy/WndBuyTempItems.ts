import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { item } from '#game/ui/common/item';
import { SetTextWithQua } from '#game/ui/common/main/colours';
import { CheckCostBindMoney, CheckItemNum } from '#game/ui/common/main/spending';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { ShopTill } from '../goods/ShopTill';
import { ShopType } from '../goods/ShopType';
import { CountStepper } from './CountStepper';
import { tempItemCost } from './tempItemCost';

type Callback = (params?: unknown) => void;

const parts = {
  itemImg: Component,
  itemName: Label,
  HasTimes: Label,
  itemCost: Image,
  CostNum: Label,
  count: Label,
  btnDec10: Button,
  btnDec: Button,
  btnAdd: Button,
  btnAdd10: Button,
  btnBuy: Button,
};

/** Buys items that the player needs for something, and then lets the caller continue. They cost bound diamonds or, without any, plain ones. */
export class WndBuyTempItems extends UIBase<typeof parts> {
  static get Ins(): WndBuyTempItems {
    return singleton(this);
  }

  private itemType = 0;
  private shopType = 0;
  private goodsId = 0;
  private preferBuyAmount = 0;
  private afterPurchase?: () => void;
  /** `afterPurchase` of the purchase that waits for its answer. Meanwhile the window may have been opened for something else. */
  private afterSent?: () => void;
  private readonly stepper = new CountStepper(() => this.OnUpdateUI());

  constructor() {
    super();
    // This is also needed while the window is closed, because `JustBuy` does not open it.
    Observer.addEventListener(Evt.shopPurchaseDone, this.OnShopBuyRet, this);
  }

  /** `amount`: how many of the item the player shall have in the end. */
  OpenFor(itemType: number, shopType: number, goodsId: number, amount: number, funCB?: Callback, funParams?: unknown): void {
    this.aimAt(itemType, shopType, goodsId, amount, () => funCB?.(funParams));
    UIMgr.Ins.OpenWindow(WND.WndBuyTempItems);
  }

  /** Buys `amount` more without opening the window. */
  JustBuy(
    itemType: number,
    shopType: number,
    goodsId: number,
    amount: number,
    funCB?: Callback,
    funThis?: unknown,
    funParams?: unknown,
  ): void {
    this.aimAt(itemType, shopType, goodsId, amount, () => funCB?.call(funThis, funParams));
    this.stepper.reset(amount);
    this.OnBtnBuy();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.stepper.bind(this, [ui.btnDec10, ui.btnDec, ui.btnAdd, ui.btnAdd10]);
    this.tap(ui.btnBuy, () => this.OnBtnBuy());
  }

  override OnInit(): void {
    const most = () => amountHeld(this.costItem);
    this.stepper.reset(Math.max(1, Math.min(this.preferBuyAmount - amountHeld(this.itemType), most())), { most });
  }

  override OnUpdateUI(): void {
    const { ui, itemType } = this;
    const row = s_item_type.Ins.Query(itemType);
    item.SetBase(ui.itemImg, new ItemBase(itemType, 0));
    if (row) SetTextWithQua(ui.itemName, row.sk_name, row.sk_quantity);
    ui.HasTimes.text = String(amountHeld(itemType));
    ui.count.text = String(this.stepper.count);
    ui.itemCost.source = IconInfoMgr.Ins.QueryItem(this.costItem);
    ui.CostNum.text = String(tempItemCost(this.goodsId, this.stepper.count));
  }

  ReloginClearData(): void {
    this.afterPurchase = this.afterSent = undefined;
  }

  private get costItem(): number {
    return amountHeld(Item.boundDiamonds) > 0 ? Item.boundDiamonds : Item.diamonds;
  }

  private aimAt(itemType: number, shopType: number, goodsId: number, amount: number, afterPurchase: () => void): void {
    this.itemType = itemType;
    this.shopType = shopType;
    this.goodsId = goodsId;
    this.preferBuyAmount = amount;
    this.afterPurchase = afterPurchase;
  }

  private OnBtnBuy(): void {
    const { shopType, goodsId } = this;
    const { count } = this.stepper;
    const cost = tempItemCost(goodsId, count);
    const paysBound = this.costItem === Item.boundDiamonds;
    const { afterPurchase } = this;
    const buy = () => {
      if (ShopTill.Ins.buy(shopType, { goodsID: goodsId, SN: 0 }, count)) this.afterSent = afterPurchase;
    };

    if (!count) UIMgr.Ins.CloseWindow(WND.WndBuyTempItems);
    else if (paysBound && shopType !== ShopType.tempItems) void CheckCostBindMoney(cost).then(buy);
    else if ((paysBound && amountHeld(Item.boundDiamonds) >= cost) || CheckItemNum(Item.diamonds, cost, true)) buy();
    else Observer.dispatchEvent(Evt.diamondsShort);
  }

  private OnShopBuyRet({ data: shopType }: Heard<'shopPurchaseDone'>): void {
    if (shopType !== ShopType.tempItems) return;
    const { afterSent } = this;
    this.afterSent = undefined;
    if (this.afterPurchase === afterSent) this.SimpleClose();
    afterSent?.();
  }
}

registerWindow('WndBuyTempItems', WndBuyTempItems, parts, DIALOG);
