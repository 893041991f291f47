import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each, optional } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_magic_lottery, type s_magic_lottery_item } from '#game/data/tables/s_magic_lottery';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MagicLotteryFlag } from '#game/flag/activity/MagicLotteryFlag';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { item } from '#game/ui/common/item';
import { CheckItemNum, ItemUnEnoughTips } from '#game/ui/common/main/spending';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { UserRecord } from '#wire/UserRecord';
import { showHeld } from '../draws/holdings';
import type { PrizeSlot } from '../draws/PrizeFlights';
import type { PageSpec } from '../frame/page/ActPage';
import { checkNotOver } from '../frame/page/ending';
import { registerActs } from '../frame/registry';
import { FlyingDrawPage } from '../pickCard/FlyingDrawPage';
import { Lottery, showPayment } from '../pickCard/payment';
import { magicWish } from './magicWish';
import { WndActMagicCallSelect } from './WndActMagicCallSelect';

const DRAWS_TO_WISH = 440000560;
const WISH_CAME_TRUE = 440000561;
const RULES = 440000562;
const AT_LEAST_ONE = 440000563;
const WISH_WILL_COME = 440000566;
const DRAW_WITHOUT_WISH = 440000567;

const parts = {
  item: each(Component, 1, 9),
  item_special: Component,
  least_item: Label,
  choose_item: Component,
  add1: Button,
  change: Button,
  award_flag: optional(UIComponent),
  lottery_times: Label,
  my_item_icon: Image,
  my_item_num: Label,
  btnAddItem: Button,
  btnRmb1: Button,
  btnRmb10: Button,
  flagLottery1: Image,
  flagLottery10: Image,
};

const wishRow = (): s_magic_lottery_item | undefined => s_magic_lottery.Ins.Query(magicWish().wishId);
const wishedPrize = (): ItemBase | undefined => s_gift.Ins.QueryFirstItem(wishRow()?.sk_package_id ?? 0);
const specialPrize = (): ItemBase | undefined => s_gift.Ins.QueryFirstItem(ZX_GLOBAL.MAGIC_ACT_CFG.lottery_gift_item);
const slotPrizes = (): ItemBase[] => s_gift.Ins.Query(ZX_GLOBAL.MAGIC_ACT_CFG.lottery_gift_id);
const drawsToWish = ({ sk_need_num }: s_magic_lottery_item): number => sk_need_num - ZXLotteryMgr.Ins.GetTodayNum(Lottery.magicCall);

/** The magic call: the player names a wish, which comes true once a day, after a certain number of draws. */
export class WndActMagicCall extends FlyingDrawPage<typeof parts> {
  static get Ins(): WndActMagicCall {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActMagicCall,
    act: Act.magicCall,
    countdown: { to: (info) => info && TimeSeviceGet.Ins.GetCurToNextDayTm() },
    atEnd: 'stay',
    redraw: { records: [UserRecord.magicCall], events: [Evt.magicCallWishChanged] },
    rule: RULES,
  };

  protected get lottery(): number {
    return Lottery.magicCall;
  }

  protected get buttons(): readonly [Button, Button] {
    return [this.ui.btnRmb1, this.ui.btnRmb10];
  }

  protected get slots(): readonly PrizeSlot[] {
    const { ui } = this;
    const prizes = slotPrizes();
    return [
      { control: ui.choose_item, prize: wishedPrize() },
      { control: ui.item_special, prize: specialPrize() },
      ...[...ui.item].map((control, i) => ({ control, prize: prizes[i] })),
    ];
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    const { ui } = this;
    for (const control of [ui.add1, ui.change, ui.choose_item]) this.tap(control, () => this.OnBtnWish());
    this.tap(ui.btnAddItem, () => ItemUnEnoughTips(ZX_GLOBAL.MAGIC_ACT_CFG.lottery_cost_item));
  }

  override OnInit(): void {
    super.OnInit();
    this.subscriptions.on(AttrObser, Item.callingStone, this.PartUI_Cost);
    this.subscriptions.onFlag(MagicLotteryFlag.Ins, this.PartUI_Flags);
  }

  override OnUpdateUI(): void {
    this.PartUI_Prizes();
    this.PartUI_Cost();
    this.PartUI_Wish();
    this.PartUI_Flags();
  }

  /** A draw takes one token. */
  protected override OnBtnLottery(multi: boolean): void {
    if (this.mPlayAni || !checkNotOver(Act.magicCall)) return;
    const times = multi ? 10 : 1;
    const { wishId, isDone } = magicWish();
    if (!wishId) this.OnBtnWish();
    const wish = wishId && CheckItemNum(ZX_GLOBAL.MAGIC_ACT_CFG.lottery_cost_item, times, true) && wishRow();
    if (!wish) return;
    const draw = () => this.request(multi, 'cost');
    if (isDone) askThen(strGet(DRAW_WITHOUT_WISH), draw);
    else if (times >= drawsToWish(wish)) askThen(strGet(WISH_WILL_COME), draw);
    else draw();
  }

  private OnBtnWish(): void {
    WndActMagicCallSelect.Ins.OpenWnd(magicWish().wishId);
  }

  private PartUI_Prizes(): void {
    const { ui } = this;
    const special = specialPrize();
    for (const [i, prize] of slotPrizes().entries()) {
      visible(ui.item[i + 1], true);
      item.SetBase(ui.item[i + 1], prize);
    }
    if (special) item.SetBase(ui.item_special, special);
    ui.least_item.text = special ? strFormat(AT_LEAST_ONE, s_item_type.Ins.QueryName(special.itemType)) : '';
  }

  private PartUI_Cost(): void {
    const { ui } = this;
    const { lottery_cost_item: itemType, lottery_cost_num, lottery_extra_times } = ZX_GLOBAL.MAGIC_ACT_CFG;
    showHeld(ui.my_item_icon, ui.my_item_num, itemType);
    showPayment(ui.btnRmb1, { way: 'cost', itemType, amount: lottery_cost_num });
    showPayment(ui.btnRmb10, { way: 'cost', itemType, amount: lottery_extra_times });
  }

  private PartUI_Wish(): void {
    const { ui } = this;
    const [wish, prize] = [wishRow(), wishedPrize()];
    for (const part of [ui.choose_item, ui.change]) visible(part, !!prize);
    for (const part of [ui.add1, ui.award_flag]) visible(part, !prize);
    if (prize) item.SetType(ui.choose_item, prize.itemType, prize.itemNum);
    visible(ui.lottery_times, !!wish);
    if (wish)
      ui.lottery_times.text = magicWish().isDone ? strGet(WISH_CAME_TRUE) : strFormat(DRAWS_TO_WISH, Math.max(1, drawsToWish(wish)));
  }

  private PartUI_Flags(): void {
    visible(this.ui.flagLottery1, MagicLotteryFlag.Ins.roll1flag);
    visible(this.ui.flagLottery10, MagicLotteryFlag.Ins.roll10flag);
  }
}

registerWindow('WndActMagicCall', WndActMagicCall, parts);
registerActs(Act.magicCall, { page: 'WndActMagicCall' });
