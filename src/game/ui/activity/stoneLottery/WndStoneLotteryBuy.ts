import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { item } from '#game/ui/common/item';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { UserRecord } from '#wire/UserRecord';
import { askBefore } from '../draws/questions';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { checkNotOver } from '../frame/page/ending';
import { registerActs } from '../frame/registry';
import { myStone } from './stones';

const TENTHS_OFF = 440000547;
const REALLY_BUY = 440000549;
/** The activity that runs as long as bundles are sold. */
const STONE_SALE = 12201;

const parts = { reward_item: Component, btnbuy: Button, dis_G: UIComponent, discount_num: Label };

/** Sells bundles of what the stone wheel takes. The first ones of a day hold more. */
export class WndStoneLotteryBuy extends ActPage<typeof parts> {
  static get Ins(): WndStoneLotteryBuy {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndStoneLotteryBuy,
    act: STONE_SALE,
    countdown: { to: (info) => info && TimeSeviceGet.Ins.GetCurToNextDayTm() },
    atEnd: 'stay',
    redraw: { amounts: [Item.wheelToken], events: [Evt.stoneBundleAnswered], records: [UserRecord.stoneLottery] },
  };

  private readonly buying = new RequestGuard(Evt.stoneBundleAnswered);

  override OnCreateWindow(): void {
    this.tap(this.ui.btnbuy, () => this.OnBtnBuy());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { bundles } = myStone();
    item.SetBase(ui.reward_item, new ItemBase(Item.wheelToken, ZX_GLOBAL.BuyLotteryStoneStarToItemNum(bundles)));
    ui.btnbuy.label = String(ZX_GLOBAL.STONE_LOTTERY_GET_STONE_PRICE);
    visible(ui.dis_G, bundles < ZX_GLOBAL.STONE_LOTTERY_BUY_DISCOUNT_TIMES);
    ui.discount_num.text = strFormat(TENTHS_OFF, ZX_GLOBAL.BuyLotteryStoneStarToDisCount(bundles));
  }

  private OnBtnBuy(): void {
    const price = ZX_GLOBAL.STONE_LOTTERY_GET_STONE_PRICE;
    // Until the last purchase is answered, nobody knows how many tokens the next one brings.
    if (this.buying.busy || !checkNotOver(Act.stoneLottery) || !CheckItemNum(Item.diamonds, price, true)) return;
    const question = strFormat(REALLY_BUY, price, ZX_GLOBAL.BuyLotteryStoneStarToItemNum(myStone().bundles));
    const buy = () => this.buying.send(MsgCommon.ActBuyStoneLotteryCost());
    askBefore(question, buy, ConfirmKey.stoneBundle);
  }
}

registerWindow('WndStoneLotteryBuy', WndStoneLotteryBuy, parts);
registerActs(LocalAct.stoneShop, { page: 'WndStoneLotteryBuy', hasTab: () => ActInfoMgr.Ins.IsOpen(Act.stoneLottery) });
