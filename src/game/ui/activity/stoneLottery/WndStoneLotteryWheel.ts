import { strFormat, strGet, strHtmlFormateParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each, type Numbered } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { StoneLotteryFlag } from '#game/flag/activity/StoneLotteryFlag';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { Delays } from '#game/ui/common/Delays';
import { setImage } from '#game/ui/common/fill';
import { openRules } from '#game/ui/common/openTips';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Tween } from '#platform/tween/Tween';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import { showHeld } from '../draws/holdings';
import { askBefore } from '../draws/questions';
import { showPrizes } from '../draws/showPrizes';
import { turnWheel } from '../draws/wheelTurn';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { flyPicture } from './flyPicture';
import { Lottery_STONE_STATES, NewLotteryMgr } from './NewLotteryMgr';
import { myStone, showStarRow, spinsInCycle, stoneName, stonePicture } from './stones';
import { WndStoneLotteryGift } from './WndStoneLotteryGift';

const RULES = 10000228;
const SPINS_OF_CYCLE = 440000525;
const FREE_SPIN_RISK = 440000526;
const NO_STONE = 440000527;
const RAISE_STONE = 440000540;
const AT_THE_TOP = 440000541;
const SEE_REWARDS = 440000545;
const CASH_IN = 440000546;
/** The star wheel always stops first. */
const [LEAST_STONE_TURN_MS, LEAST_STAR_TURN_MS] = [2500, 1500];
const SETTLE_MS = 800;
const SLOT_DEGREES = 60;

const parts = {
  stone: Image,
  my_star: each(Image, 1, 7, 'my_star_#'),
  ani_lev: each(UIComponent, 1, 7),
  star_rank: UIComponent,
  desc: Label,
  times: Label,
  rotary: UIComponent,
  wheel: each(UIComponent, 1, 2, 'wheel_#'),
  choose_stone: each(UIComponent, 1, 6),
  choose_star: each(UIComponent, 1, 6),
  ani: each(UIComponent, 1, 3),
  flystone: UIComponent,
  flystar: UIComponent,
  btnLottery_free: Button,
  tip: UIComponent,
  btnLottery_pay_g: UIComponent,
  btnLottery_pay: Button,
  flag: UIComponent,
  btnGet: Button,
  get_flag: UIComponent,
  my_num: Label,
  btnAdd: Button,
  btnTips: Button,
};

const buyTokens = (count: number) => getWnd('WndBuyItem').Open(Item.wheelToken, count);

function showOnly(marks: Numbered<UIComponent>, chosen = 0): void {
  for (const [slot, mark] of marks.entries()) visible(mark, slot === chosen);
}

/** The double wheel of the stone lottery: the first spin draws a stone, the others raise, keep or lower its stars. */
export class WndStoneLotteryWheel extends ActPage<typeof parts> {
  static get Ins(): WndStoneLotteryWheel {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndStoneLotteryWheel,
    act: Act.stoneLottery,
    countdown: 'end',
    redraw: { events: [Evt.stoneRewardAnswered] },
  };

  private readonly spinning = new RequestGuard(wire.parseStoneLotteryInfo);
  private readonly delays = new Delays();
  private flights: (() => void)[] = [];
  /** True from the arrival of a result until it has been shown. */
  private isShowing = false;
  /** The stars before the last spin. They stay known when the window hides, as the answer may come when it is open again. */
  private beforestar = 0;

  private get isPlayRoll(): boolean {
    return this.spinning.busy || this.isShowing;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnLottery_free, () => this.OnBtnFree());
    this.tap(ui.btnLottery_pay, () => this.OnBtnPay());
    this.tap(ui.btnGet, () => WndStoneLotteryGift.Ins.Open(myStone().kind, myStone().stars));
    this.tap(ui.btnAdd, () => buyTokens(1));
    this.tap(ui.btnTips, () => openRules(RULES));
  }

  override OnInit(): void {
    this.AddObserver(Evt.stoneSpinArrived, this.onWheel);
    this.subscriptions.on(AttrObser, Item.wheelToken, this.PartUI_Tokens);
    this.subscriptions.onFlag(StoneLotteryFlag.Ins, this.UpdGetFlag);
    this.hideMarks();
  }

  /** The record comes before the wheels stop, and must not give the result away. */
  override OnUpdateUI(): void {
    if (!this.isPlayRoll) this.PartUI_Stone();
  }

  override OnHideWindow(): void {
    for (const wheel of this.ui.wheel) Tween.removeTweens(wheel);
    for (const callOff of this.flights.splice(0)) callOff();
    this.delays.cancel();
    this.isShowing = false;
  }

  UpdGetFlag(): void {
    if (this.isPlayRoll) return;
    visible(this.ui.flag, StoneLotteryFlag.Ins.rollflag);
    visible(this.ui.get_flag, StoneLotteryFlag.Ins.getflag);
  }

  private PartUI_Stone(): void {
    const { ui } = this;
    const { kind, stars, spins } = myStone();
    const { STONE_LOTTERY_MAX_STAR: top, STONE_LOTTERY_LEV_UP_COST_TIMES: cycle } = ZX_GLOBAL;
    ui.stone.source = stonePicture(kind);
    showStarRow(ui.my_star, stars);
    ui.desc.text = kind ? strFormat(stars < top ? RAISE_STONE : AT_THE_TOP, stoneName(kind)) : strGet(NO_STONE);
    ui.times.textFlow = strHtmlFormateParse(SPINS_OF_CYCLE, spinsInCycle(spins, cycle), cycle);
    ui.btnGet.label = strGet(kind ? CASH_IN : SEE_REWARDS);
    ui.btnLottery_pay.label = String(ZX_GLOBAL.GetLotteryStoneStarToItemNum(stars));
    setImage(ui.btnLottery_pay, 'iconDisplay', IconInfoMgr.Ins.QueryItem(Item.wheelToken));
    for (const part of [ui.btnLottery_pay_g, ui.rotary]) visible(part, stars < top);
    for (const part of [ui.btnLottery_free, ui.tip]) visible(part, stars > 0 && stars < top);
    this.PartUI_Tokens();
    this.UpdGetFlag();
  }

  private PartUI_Tokens(): void {
    showHeld(this.ctr('my_icon', Image), this.ui.my_num, Item.wheelToken);
  }

  private hideMarks(): void {
    showOnly(this.ui.choose_stone);
    showOnly(this.ui.choose_star);
  }

  private OnBtnFree(): void {
    if (!this.isPlayRoll) askBefore(strGet(FREE_SPIN_RISK), () => this.spin(true), ConfirmKey.stoneFreeSpin);
  }

  private OnBtnPay(): void {
    if (this.isPlayRoll) return;
    const missing = ZX_GLOBAL.GetLotteryStoneStarToItemNum(myStone().stars) - amountHeld(Item.wheelToken);
    if (missing > 0) buyTokens(missing);
    else this.spin(false);
  }

  private spin(isFree: boolean): void {
    this.hideMarks();
    this.beforestar = myStone().stars;
    this.spinning.send(MsgCommon.LotteryStoneLotteryReq(Number(isFree)));
  }

  private onWheel(): void {
    const { ui } = this;
    const [stone, star] = [NewLotteryMgr.Ins.getIndex(), NewLotteryMgr.Ins.getstarIndex()];
    this.isShowing = true;
    playOnce(ui.ani[1], 'hllp_b', { action: 'd_show' });
    turnWheel(ui.wheel[2], -1080 - SLOT_DEGREES * star, LEAST_STAR_TURN_MS, () => showOnly(ui.choose_star, star));
    turnWheel(ui.wheel[1], 720 - SLOT_DEGREES * (stone - 1), LEAST_STONE_TURN_MS, () => {
      showOnly(ui.choose_stone, stone);
      this.GetWheel();
      UIEffect.DelSeqAni(ui.ani[1]);
    });
  }

  /** Shows what the spin has done to the stone. */
  private GetWheel(): void {
    const { ui } = this;
    const { Ins: result } = NewLotteryMgr;
    switch (result.GetRetState()) {
      case Lottery_STONE_STATES.eLSSS_ACTIVE:
        this.flights.push(flyPicture(stonePicture(result.getIndex()), ui.flystone, ui.stone, () => {}));
        this.playUp(result.Getstar());
        break;
      case Lottery_STONE_STATES.eLSSS_UP:
        playOnce(ui.ani[3], 'xj_1', { action: 'd_show' });
        this.playUp(result.GetChangeState());
        break;
      case Lottery_STONE_STATES.eLSSS_REMAIN:
        playOnce(ui.ani[2], 'xj_2', { action: 'ani2' });
        this.PartUI_Stone();
        this.settleSoon();
        break;
      case Lottery_STONE_STATES.eLSSS_DOWN:
        this.playDown(result.GetChangeState());
        this.PartUI_Stone();
        this.settleSoon();
        break;
      case Lottery_STONE_STATES.eLSSS_MINIMUM:
        this.playDown(result.GetChangeState());
        this.settleSoon(result.GetItem());
        break;
      default:
        this.settle();
    }
  }

  private playUp(stars: number): void {
    const { ui } = this;
    const onLanded = () => {
      for (let n = 1; n <= stars; n++) playOnce(ui.ani_lev[this.beforestar + n], 'xjts', { action: 'd_show' });
      this.settle();
    };
    this.flights.push(flyPicture(`ywbg692_${NewLotteryMgr.Ins.Getstar()}_png`, ui.flystar, ui.star_rank, onLanded));
  }

  private playDown(stars: number): void {
    playOnce(this.ui.ani[2], 'xj_2', { action: 'ani1' });
    for (let n = 0; n < stars; n++) playOnce(this.ui.ani_lev[this.beforestar - n], 'xjjd', { action: 'd_show' });
  }

  private settleSoon(consolation: readonly ItemBase[] = []): void {
    this.delays.after(SETTLE_MS, () => {
      if (consolation.length) showPrizes(consolation);
      this.settle();
    });
  }

  private settle(): void {
    this.isShowing = false;
    this.flights = [];
    this.PartUI_Stone();
  }
}

registerWindow('WndStoneLotteryWheel', WndStoneLotteryWheel, parts);
registerActs(Act.stoneLottery, { page: 'WndStoneLotteryWheel' });
registerEntrance(Func.decorationLottery, { open: () => getWnd('WndActMain').OpenForAct(Act.stoneLottery) });
