import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { attemptsOf, boughtOf, NO_PURCHASE_LEFT, priceOfNext, purchasesLeft } from './attempts';

const QUESTION = 310000213;
const BOUGHT = 21001586;
const LEFT = 21001587;
const COST = 21000828;

const parts = {
  Content: Label,
  HasTxt: Label,
  HasTimes: Label,
  LeftTxt: Label,
  LeftTimes: Label,
  hasNum2: Label,
  CostIcon: Image,
  CostNum: Label,
  count: Label,
  btnAdd: Button,
  btnAdd10: Button,
  btnDec: Button,
  btnDec10: Button,
  btnBuy: Button,
};

/** Buys tries of a mode for diamonds. Call `buyAttemptsOrTellVip`, which opens it if the player may buy any. */
export class WndTipBuyHatred extends UIBase<typeof parts> {
  static get Ins(): WndTipBuyHatred {
    return singleton(this);
  }

  private readonly buying = new RequestGuard(Evt.diamondBuyAnswered);
  private buyType = 0;
  private count = 1;

  OpenFor(buyType: number): void {
    this.buyType = buyType;
    this.count = 1;
    UIMgr.Ins.OpenWindow(WND.WndTipBuyHatred);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnAdd, () => this.changeCount(1));
    this.tap(ui.btnAdd10, () => this.changeCount(10));
    this.tap(ui.btnDec, () => this.changeCount(-1));
    this.tap(ui.btnDec10, () => this.changeCount(-10));
    this.tap(ui.btnBuy, () => this.OnBtnBuy());
  }

  override OnInit(): void {
    const { ui } = this;
    for (const event of [Evt.vipLevelChanged, Evt.eliteTriesAnswered]) this.AddObserver(event, () => this.SimpleClose());
    ui.Content.text = strGet(QUESTION);
    ui.HasTxt.text = strGet(BOUGHT);
    ui.LeftTxt.text = strGet(LEFT);
    ui.hasNum2.text = strFormat(COST, '');
    ui.CostIcon.source = IconInfoMgr.Ins.QueryItem(Item.diamonds);
  }

  override OnUpdateUI(): void {
    const { ui, count } = this;
    const attempts = attemptsOf(this.buyType);
    if (!attempts) return;
    ui.HasTimes.text = String(boughtOf(attempts));
    ui.LeftTimes.text = String(purchasesLeft(attempts));
    ui.count.text = String(count);
    ui.CostNum.text = String(priceOfNext(attempts, count));
  }

  ReloginClearData(): void {
    this.buyType = 0;
    this.count = 1;
  }

  private changeCount(by: number): void {
    const attempts = attemptsOf(this.buyType);
    this.count = Math.max(1, Math.min(this.count + by, attempts ? purchasesLeft(attempts) : 1));
    this.OnUpdateUI();
  }

  private OnBtnBuy(): void {
    const attempts = attemptsOf(this.buyType);
    if (!attempts || !purchasesLeft(attempts)) errorTip_strGet(NO_PURCHASE_LEFT);
    else if (CheckItemNum(Item.diamonds, priceOfNext(attempts, this.count), true))
      this.buying.send(MsgCard2.CreateSacrifice(this.buyType, this.count), this.thenClose());
  }
}

registerWindow('WndTipBuyHatred', WndTipBuyHatred, parts, DIALOG);
