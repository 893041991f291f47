import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ItemBase } from '#game/data/ItemBase';
import type { s_item_type_item } from '#game/data/tables/s_item_type';
import { s_item_type } from '#game/data/tables/s_item_type';
import type { Heard } from '#game/msg/EventData';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { CheckItemArr } from '#game/ui/common/main/spending';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { CountStepper } from './CountStepper';

const NO_MORE = 440000517;
const NO_LESS = 440000518;
const REFUSED = 440000524;

const parts = {
  item: Component,
  item_name: Label,
  cost_icon: Image,
  cost_num: Label,
  buy_num: Label,
  btnSub10: Button,
  btnSub1: Button,
  btnAdd1: Button,
  btnAdd10: Button,
  btnBuy: Button,
};

/** Buys an item whose price is in `s_item_type`. */
export class WndBuyItem extends UIBase<typeof parts> {
  static get Ins(): WndBuyItem {
    return singleton(this);
  }

  private mItemType = 0;
  private mSITEM?: s_item_type_item;
  /** Whether the item that is shown was requested. If the window was closed since then, the answer does not concern it. */
  private isAwaited = false;
  private readonly buying = new RequestGuard(Evt.itemPurchaseAnswered);
  private readonly stepper = new CountStepper(
    () => this.OnUpdateUI(),
    (step) => errorTip_strGet(step > 0 ? NO_MORE : NO_LESS),
  );

  /** Does nothing if the item has no price. `limit`: 0 for no limit. */
  Open(itemType: number, count = 1, limit = 0): void {
    const row = s_item_type.Ins.Query(itemType);
    if (!row?.sk_cost_item_type || !row.sk_cost_item_num) return;
    this.mItemType = itemType;
    this.mSITEM = row;
    this.stepper.reset(count, { most: limit || undefined });
    UIMgr.Ins.OpenWindow(WND.WndBuyItem);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.stepper.bind(this, [ui.btnSub10, ui.btnSub1, ui.btnAdd1, ui.btnAdd10]);
    this.tap(ui.btnBuy, () => this.OnBtnBuy());
  }

  override OnInit(): void {
    this.AddObserver(Evt.itemPurchaseAnswered, this.OnBuyRet);
  }

  override OnHideWindow(): void {
    this.isAwaited = false;
  }

  override OnUpdateUI(): void {
    const { ui, cost } = this;
    item.SetBase(ui.item, new ItemBase(this.mItemType, 0));
    item.SetTypeName(ui.item_name, this.mItemType);
    ui.buy_num.text = String(this.stepper.count);
    ui.cost_icon.source = IconInfoMgr.Ins.QueryItem(cost.itemType);
    ui.cost_num.text = String(cost.itemNum);
  }

  private get cost(): ItemBase {
    return new ItemBase(this.mSITEM?.sk_cost_item_type ?? 0, (this.mSITEM?.sk_cost_item_num ?? 0) * this.stepper.count);
  }

  private OnBtnBuy(): void {
    if (CheckItemArr([this.cost], true) && this.buying.send(MsgKVRE.BuyItemReq(this.mItemType, this.stepper.count))) this.isAwaited = true;
  }

  private OnBuyRet({ data: isBought }: Heard<'itemPurchaseAnswered'>): void {
    if (!this.isAwaited) return;
    if (isBought) this.SimpleClose();
    else errorTip_strGet(REFUSED);
  }
}

registerWindow('WndBuyItem', WndBuyItem, parts, DIALOG);
