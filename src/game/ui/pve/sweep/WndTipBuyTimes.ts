import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';

const BUY_TRIES = 21002056;
const NONE_LEFT = 310000062;

interface Offer {
  readonly bought: () => number;
  /** The VIP privilege that says how many tries can be bought in a day. */
  readonly privilege: number;
  readonly text: number;
}

const attribute = (id: number) => () => ZXComAttrMgr.Ins.Query(id, 0);
const boughtIn = (mapType: number) => () => ZXActivityMapMgr.Ins.GetInfo(mapType)?.BuyAmount ?? 0;

/** Buy type → what is sold. */
const OFFERS: Readonly<Record<number, Offer | undefined>> = {
  5: { bought: attribute(Attr.boughtTries5), privilege: 12, text: 310000214 },
  7: { bought: attribute(Attr.boughtTries7), privilege: 19, text: 310000216 },
  14: { bought: attribute(Attr.boughtTries14), privilege: 6, text: 21001577 },
  16: { bought: boughtIn(MapType.tries32), privilege: 32, text: 21001691 },
  17: { bought: boughtIn(MapType.tries33), privilege: 33, text: 310000295 },
  22: { bought: () => 0, privilege: 40, text: 310000393 },
  23: { bought: attribute(Attr.boughtTries23), privilege: 41, text: 600000150 },
  26: { bought: boughtIn(MapType.tries63), privilege: 43, text: 310000423 },
  27: { bought: boughtIn(MapType.tries62), privilege: 44, text: 310000424 },
  28: { bought: boughtIn(MapType.tries64), privilege: 45, text: 21002434 },
};

const parts = {
  Title: Label,
  Content: Label,
  count: Label,
  HasTimes: Label,
  LeftTimes: Label,
  CostIcon: Image,
  CostNum: Label,
  btnDec: Button,
  btnDec10: Button,
  btnAdd: Button,
  btnAdd10: Button,
  btnBuy: Button,
};

/** Sells tries of a game mode. Their price rises with each one. */
export class WndTipBuyTimes extends UIBase<typeof parts> {
  static get Ins(): WndTipBuyTimes {
    return singleton(this);
  }

  private eType = 0;
  private curCount = 1;
  private readonly buying = new RequestGuard(Evt.diamondBuyAnswered);

  OpenFor(buyType: number): void {
    this.eType = buyType;
    this.curCount = 1;
    UIMgr.Ins.OpenWindow(WND.WndTipBuyTimes);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnDec10, () => this.OnStep(-10));
    this.tap(ui.btnDec, () => this.OnStep(-1));
    this.tap(ui.btnAdd, () => this.OnStep(1));
    this.tap(ui.btnAdd10, () => this.OnStep(10));
    this.tap(ui.btnBuy, () => void this.OnBtnBuy());
  }

  override OnInit(): void {
    for (const event of [Evt.eliteTriesAnswered, Evt.vipLevelChanged, Evt.sweepNotice]) this.AddObserver(event, this.SimpleClose);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const offer = OFFERS[this.eType];
    ui.Title.text = strGet(BUY_TRIES);
    ui.Content.text = offer ? strGet(offer.text) : '';
    ui.CostIcon.source = IconInfoMgr.Ins.QueryItem(Item.boundDiamonds);
    ui.count.text = String(this.curCount);
    ui.HasTimes.text = String(this.HasNum);
    ui.LeftTimes.text = String(this.LeftNum);
    ui.CostNum.text = String(this.TotalCost);
  }

  ReloginClearData(): void {
    this.eType = 0;
    this.curCount = 1;
  }

  private get HasNum(): number {
    return OFFERS[this.eType]?.bought() ?? 0;
  }

  private get LeftNum(): number {
    const offer = OFFERS[this.eType];
    return offer ? Math.max(0, s_vip2.Ins.QueryVipNum(offer.privilege, ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0)) - this.HasNum) : 0;
  }

  private get TotalCost(): number {
    const prices = Array.from({ length: this.curCount }, (_, n) => s_sacrifice_price.Ins.QueryPrice(this.eType, this.HasNum + n));
    return prices.reduce((sum, price) => sum + price, 0);
  }

  private OnStep(step: number): void {
    this.curCount = Math.max(1, Math.min(this.LeftNum, this.curCount + step));
    this.OnUpdateUI();
  }

  private async OnBtnBuy(): Promise<void> {
    if (!this.LeftNum) {
      errorTip_strGet(NONE_LEFT);
      return;
    }
    const { eType, curCount } = this;
    await MainCommon.CheckCostBindMoney(this.TotalCost);
    this.buying.send(
      MsgCard2.CreateSacrifice(eType, curCount),
      this.whileShown(() => this.SimpleClose()),
    );
  }
}

registerWindow('WndTipBuyTimes', WndTipBuyTimes, parts, DIALOG);
