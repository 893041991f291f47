import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { CountStepper } from './CountStepper';

const NO_MORE = 440000664;
const NO_LESS = 440000665;

const parts = {
  pic: Component,
  itemname: Label,
  desc: Label,
  MyNum: Label,
  OpenNum: Label,
  btnDec10: Button,
  btnDec1: Button,
  btnAdd1: Button,
  btnAdd10: Button,
  OpenOkBt: Button,
};

/** Asks how many tickets the player wants to spend on the skin lottery. The caller makes sure that he has them. */
export class WndBuyLotteryCost extends UIBase<typeof parts> {
  static get Ins(): WndBuyLotteryCost {
    return singleton(this);
  }

  private mItemType = 0;
  /** How many tickets a draw costs. */
  private costnum = 1;
  private readonly drawing = new RequestGuard(Evt.skinLotteryChanged);
  private readonly stepper = new CountStepper(
    () => this.OnUpdateUI(),
    (step) => errorTip_strGet(step > 0 ? NO_MORE : NO_LESS),
  );

  /** `count` and `limit` are numbers of tickets. `limit`: 0 for no limit. */
  Open(itemType: number, count = 0, limit = 0, ticketsADraw = 1): void {
    if (!s_item_type.Ins.Query(itemType)) return;
    this.mItemType = itemType;
    this.costnum = ticketsADraw;
    this.stepper.reset(count, { least: ticketsADraw, unit: ticketsADraw, most: limit || undefined });
    UIMgr.Ins.OpenWindow(WND.WndBuyLotteryCost);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.stepper.bind(this, [ui.btnDec10, ui.btnDec1, ui.btnAdd1, ui.btnAdd10]);
    this.tap(ui.OpenOkBt, () => this.OnBtnOk());
  }

  override OnUpdateUI(): void {
    const { ui, mItemType } = this;
    item.SetBase(ui.pic, new ItemBase(mItemType, 0));
    ui.itemname.text = s_item_type.Ins.QueryName(mItemType);
    ui.desc.text = s_item_type.Ins.Query(mItemType)?.sk_desc ?? '';
    ui.MyNum.text = String(amountHeld(mItemType));
    ui.OpenNum.text = String(this.stepper.count);
  }

  private OnBtnOk(): void {
    const draws = Math.floor(this.stepper.count / this.costnum);
    if (this.drawing.send(MsgCommon.UserSkinLotteryReq(draws))) this.SimpleClose();
  }
}

registerWindow('WndBuyLotteryCost', WndBuyLotteryCost, parts, DIALOG);
