/*
 * Lets the player choose a kind of draw from a carousel, checks whether he may and can pay for it,
 * sends the request and hands the answer to the windows that show the heroes. Diamond draws can
 * add two questions on the way to send: one about the cost, one about missing wishes. A successful
 * answer disables the draw buttons, and they return when the result window ends its reveal or an
 * event tells that a reveal or a result was left. mCurLotteryType decides what the carousel and
 * the panel show; a turn of the carousel changes it and redraws both.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_lottery } from '#game/data/tables/s_lottery';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen, TeamLev } from '#game/flag/check';
import { LotteryFlag } from '#game/flag/hero/LotteryFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgLottery } from '#game/msg/MsgLottery';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openRules } from '#game/ui/common/openTips';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { playSound } from '#game/ui/hub/playSound';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WndTop2 } from '#game/ui/hub/WndTop2';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import { resources } from '#platform/resource/ResourceManager';
import { GetTime } from '#platform/time/clock';
import { SECOND_MS } from '#platform/time/durations';
import { callLater } from '#platform/time/Ticker';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { checkRoomForHeroes } from './bagRoom';
import { DrawKindCard, type DrawKindLook } from './DrawKindCard';
import { drawButtons, panelParts, showDrawPanel } from './drawPanels';
import { DrawKind, type DrawPrice, isFreeDrawDue, priceOfDraw } from './drawPrice';
import { LuckBar, luckParts } from './LuckBar';
import { WndLotteryGet } from './WndLotteryGet';
import { WndLotteryShow } from './WndLotteryShow';
import { WndLotteryWish } from './WndLotteryWish';
import { WndOpenLuckBox } from './WndOpenLuckBox';

const REALLY_PAY = 320000053;
const DRAW_FAILED = 800000004;
const NO_WISHES_YET = 320000224;
const RULES = 10000256;
const HALF_PRICE_RULES = 10000257;

const TAP_GUARD_MS = 2000;
const MULTI_HEROES = 10;
/** The items in the top bar: diamonds, and the costs of the three kinds of draws. */
const PURSE = [100, 7, 6, 17];
const REVEAL_GROUP = 'ui_lottery';
const HALL_SOUND = 'jiuguan_mp3';
/**
 * Index of the middle one of the five carousel slots, which shows the chosen kind.
 */
const CENTRE = 2;
/** The carousel turns when the finger has moved sideways by at least this. */
const SWIPE = 60;

const KINDS: readonly DrawKindLook[] = Object.values(DrawKind).map((typeID) => ({ typeID, img: `lottery_kind_${typeID}_png` }));

const parts = {
  ...panelParts,
  ...luckParts,
  component: each(DrawKindCard, 0, 4),
  g_view: Group,
  Tleft: TweenGroup,
  Tright: TweenGroup,
  eftMZ: Group,
  btnAddrmb: Button,
  btnWish: Button,
  btnRecommendLineup: Button,
  gShop: Group,
  btnShop: Button,
  btnStarlist: Button,
  btnRule: Button,
  WishFlag: Image,
  NormalFlag: Image,
  NormalFlag10: Image,
  AdvanceFlag: Image,
  AdvanceFlag10: Image,
  FlagFriend10: Image,
  ShopFlag: Image,
};

/** The recruitment hall: a carousel with three kinds of draws, and the luck points that draws bring. */
export class WndLotteryPreview2 extends UIBase<typeof parts> {
  static get Ins(): WndLotteryPreview2 {
    return singleton(this);
  }

  private mCurLotteryType = 0;
  /**
   * Whether diamond draws may be paid with replacement items. It follows the switch in the panel,
   * and is true again on each opening.
   */
  private mLottery2UseItem = true;
  /** When the last draw was sent; 0 for never. */
  private mTouchTime = 0;
  /**
   * Where the finger went down; undefined when no touch is under way.
   */
  private touchX?: number;
  private isToldOfWishes = false;
  private readonly luck = new LuckBar();
  private readonly subscriptions = new Subscriptions(this);

  OpenWindow(): void {
    UIMgr.Ins.OpenWindow(WND.WndLotteryPreview2);
  }

  // ---- drawing

  /** `checkReplace`: whether a diamond draw uses replacement items only if the player has switched that on. */
  OnBtnLottery(kind: number, ten: boolean, checkReplace = true): void {
    // Diamond draws go their own way because of the level check, the replacement items and the
    // questions. The other kinds are sent as soon as they can be paid.
    if (kind === DrawKind.diamond) this.OnBtnRmb(ten, checkReplace);
    else if (this.mayDraw(kind, ten)) this.CheckItemNumBeforeLottery(kind, ten);
  }

  OnBtnRmb(ten: boolean, checkReplace = true): void {
    const row = s_lottery.Ins.Query(DrawKind.diamond);
    // The team level matters only for the multiple draw; a single diamond draw is open without it.
    if (!row || !this.mayDraw(row.sk_id, ten) || (ten && !TeamLev(ZX_GLOBAL.OPEN_LEV_LOTTERY_RMB, true).bOpen)) return;
    // The result window passes false for checkReplace when it draws again, so replacements are
    // then considered whatever the switch says.
    const price = priceOfDraw(row, ten, !checkReplace || this.mLottery2UseItem);
    if (!canPay(price)) return;
    // Runs after the cost question has been answered, if there was one. The reminder about wishes
    // is therefore decided at that moment, not when the button was tapped.
    const draw = () => (this.IsTips() ? this.ConfirmTips(row.sk_id, ten, price) : this.send(row.sk_id, ten, price));
    // Only a draw that costs the regular price is asked about. Free draws and those paid with
    // replacement items go on at once.
    if (price.way !== 'cost') draw();
    else {
      const question = strFormat(REALLY_PAY, price.amount, item.GetName(price.itemType), ten ? row.sk_multi_num : 1);
      tmpConfirmInfo.get().SetBtnNum(2).SetCostWarn(true).SetCheckType(ConfirmKey.heroDraw).SetContent(question).SetCbFunc(draw).OpenWnd();
    }
  }

  IsBagNumEnough(_kind: number, ten: boolean): boolean {
    // The callback closes the result window as well as the hall, because a draw can be started
    // from either.
    return checkRoomForHeroes(ten ? MULTI_HEROES : 1, () => {
      WndLotteryGet.Ins.SimpleClose();
      this.SimpleClose();
    });
  }

  CheckItemNumBeforeLottery(kind: number, ten: boolean): void {
    const row = s_lottery.Ins.Query(kind);
    const price = row && priceOfDraw(row, ten);
    if (price && canPay(price)) this.send(kind, ten, price);
  }

  /** The buttons are disabled from the answer to a draw until the player has seen its heroes. */
  OnSetBtnEnanle(enable: boolean): void {
    for (const [, one, ten] of drawButtons(this.ui)) one.enabled = ten.enabled = enable;
  }

  PartUI_LuckPoint(): void {
    // The skin is missing while the window is closed or loading, and the bar has nothing to draw
    // into then.
    if (this.curSkin) this.luck.show(this.ui);
  }

  private mayDraw(kind: number, ten: boolean): boolean {
    // A draw sent at 10000 blocks further ones up to 11999; at 12000 the next may go. The value 0
    // means that nothing was sent since opening, and blocks nothing.
    const isTooSoon = this.mTouchTime > 0 && GetTime() - this.mTouchTime < TAP_GUARD_MS;
    // The room in the bag is checked last, so a tap that is ignored anyway does not reach
    // checkRoomForHeroes.
    return !isTooSoon && !ZXLotteryMgr.Ins.drawing.busy && this.IsBagNumEnough(kind, ten);
  }

  /** Whether to remind the player that he could wish for heroes. This is done once. */
  private IsTips(): boolean {
    // The wish list holds several entries per key, and empty places count as no wish. One filled
    // place anywhere is enough to drop the reminder.
    return !this.isToldOfWishes && FuncOpen(Func.wishList) && ![...ZXLotteryMgr.Ins.GetWishList().values()].flat().some(Boolean);
  }

  private ConfirmTips(kind: number, ten: boolean, price: DrawPrice): void {
    // Set before the question appears, so the reminder does not come back even if the player
    // declines. Only ReloginClearData resets it.
    this.isToldOfWishes = true;
    // The window that has asked about the price is still closing, and would close this question too.
    callLater(() => askThen(strGet(NO_WISHES_YET), () => this.send(kind, ten, price)));
  }

  private send(kind: number, ten: boolean, { way }: DrawPrice): void {
    const request = MsgLottery.CreatePickCard(kind, ten, way === 'free', way === 'replacement');
    // The time is noted only if the request really went out; otherwise the player may try again
    // without waiting.
    if (ZXLotteryMgr.Ins.drawing.send(request, (drawn) => this.OnRetLottery(drawn))) this.mTouchTime = GetTime();
  }

  /** If the draw was started from the result window, the animation is left out. */
  private OnRetLottery(kind: number): void {
    // A kind of 0 stands for a failed draw. The buttons have not been disabled yet, so they stay
    // usable.
    if (!kind) {
      errorTip_strGet(DRAW_FAILED);
      return;
    }
    this.OnSetBtnEnanle(false);
    if (WndLotteryGet.Ins.IsSkinShow()) WndLotteryGet.Ins.Open();
    else WndLotteryShow.Ins.Open();
  }

  private OnRetShowEnd(): void {
    // While the grid is still appearing, ActionEnd is false and the buttons stay off; the result
    // window enables them itself at the end of its reveal. The luck points are redrawn either way.
    if (WndLotteryGet.Ins.ActionEnd) this.OnSetBtnEnanle(true);
    this.PartUI_LuckPoint();
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    for (const [kind, one, ten] of drawButtons(ui)) {
      this.tap(one, () => this.OnBtnLottery(kind, false));
      this.tap(ten, () => this.OnBtnLottery(kind, true));
    }
    this.AddCtrlLsn(ui.switch_lottery2, this.OnSwitch, Events.CHANGE);
    this.tap(ui.component, (slot) => this.OnBtnLotteryType(slot));
    this.AddCtrlLsn(ui.g_view, this.OnTouchBegin, TouchEvents.BEGIN);
    this.AddCtrlLsn(ui.g_view, this.OnTouchEnd, TouchEvents.END);
    this.tap(ui.btnAddrmb, () => MainCommon.OpenAddRmb());
    this.tap(ui.g_luck, () => WndOpenLuckBox.Ins.OpenWindow());
    this.tap(ui.btnWish, () => FuncOpen(Func.wishList, true) && WndLotteryWish.Ins.Open());
    this.tap(ui.btnRecommendLineup, () => getWnd('WndRecommendLineup').Open());
    this.tap(ui.btnShop, () => getWnd('WndShopNew').Open(ShopType.heroes));
    this.tap(ui.btnStarlist, () => getWnd('WndTipProbability').Open(this.mCurLotteryType));
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.price_half, () => openRules(HALF_PRICE_RULES));
  }

  override OnInit(): void {
    const { ui } = this;
    this.listen();
    this.subscriptions.every(SECOND_MS, this.OnTimer);
    OpenNewFlag.Ins.SetFlag(Func.recruitment);
    // Loaded ahead for the reveal, without waiting: the hall opens whether or not the group is
    // ready.
    if (resources.hasGroup(REVEAL_GROUP)) void resources.loadGroup(REVEAL_GROUP);
    WndTop2.Ins.SetShowItem(this, PURSE, false);
    this.mLottery2UseItem = true;
    // A draw from an earlier visit must not hold up the first tap of this one.
    this.mTouchTime = 0;
    // Has to come before the carousel and the panel are drawn, since both depend on the chosen
    // kind.
    this.Init_UISetting();
    this.OnSetBtnEnanle(true);
    this.PartUI_LuckPoint();
    UIEffect.AddEffectFront(ui.eftMZ, tmpEft.get().SetEft('laobanniang'));
    playSound(HALL_SOUND, this);
    visible(ui.gShop, !gGameAdp.GetData().IsIOSShopClose());
  }

  override OnUpdateUI(): void {
    this.PartUI_Components();
    this.PartUI_GLottery();
    this.OnFlag();
  }

  override OnHideWindow(): void {
    this.luck.stop(this.ui);
    WndTop2.Ins.RecoverShow(this);
    this.mCurLotteryType = this.mTouchTime = 0;
  }

  ReloginClearData(): void {
    this.isToldOfWishes = false;
  }

  private listen(): void {
    const { subscriptions } = this;
    this.AddObserver(Evt.drawCountsChanged, this.OnUpdateUI);
    this.AddObserver(Evt.luckBoxAnswered, this.PartUI_LuckPoint);
    for (const event of [Evt.drawResultClosed, Evt.cardRevealLeft]) this.AddObserver(event, this.OnRetShowEnd);
    for (const event of [Evt.shopPurchaseDone, Evt.bagRecordChanged, Evt.rechargedTotalChanged])
      this.AddObserver(event, this.PartUI_GLottery);
    // Each item in the top bar can pay for some draw, so a change of its amount redraws the
    // prices.
    for (const itemType of PURSE) subscriptions.on(AttrObser, itemType, this.PartUI_GLottery);
    for (const dots of [LotteryFlag, ShopFlag, OpenNewFlag]) subscriptions.onFlag(dots.Ins, this.OnFlag);
  }

  /** The hall opens on the diamond draws if they have a free one and the common draws do not. */
  private Init_UISetting(): void {
    const prefersDiamonds = LotteryFlag.Ins.GetFlag(DrawKind.diamond) && !isFreeDrawDue(DrawKind.common);
    this.mCurLotteryType = prefersDiamonds ? DrawKind.diamond : DrawKind.common;
  }

  private kindAt(slot: number): DrawKindLook {
    // An unknown kind, such as the 0 left by OnHideWindow, gives -1 in the search and is treated
    // as the first.
    const centre = Math.max(
      0,
      KINDS.findIndex(({ typeID }) => typeID === this.mCurLotteryType),
    );
    // Adding the length keeps the index from going negative. With three kinds and the first in the
    // centre, slots 0 to 4 show the kinds at 1, 2, 0, 1, 2, so the outer slots repeat kinds.
    return KINDS[(centre - CENTRE + slot + KINDS.length) % KINDS.length];
  }

  private PartUI_Components(): void {
    for (const [slot, card] of this.ui.component.entries()) card.show(this.kindAt(slot), slot === CENTRE);
  }

  private PartUI_GLottery(): void {
    showDrawPanel(this.ui, this.mCurLotteryType, this.mLottery2UseItem);
  }

  private OnTimer(): void {
    // Runs once a second, because the time left until a free draw changes without any event.
    this.PartUI_GLottery();
    for (const card of this.ui.component) card.showFreeTime();
  }

  private OnFlag(): void {
    const { ui } = this;
    const dots = LotteryFlag.Ins;
    const diamond = s_lottery.Ins.Query(DrawKind.diamond);
    // Without a replacement item in the table the amount counts as 0, so it lights no dot.
    const replacements = diamond?.sk_replace_cost_itemtype ? amountHeld(diamond.sk_replace_cost_itemtype) : 0;
    visible(ui.WishFlag, OpenNewFlag.Ins.GetFlag(Func.wishList));
    visible(ui.NormalFlag, dots.GetFlag(DrawKind.common));
    visible(ui.NormalFlag10, dots.GetMultiFlag(DrawKind.common));
    visible(ui.AdvanceFlag, ZXLotteryMgr.Ins.GetFreeNum(DrawKind.diamond) > 0 || replacements > 0);
    // If a multiple draw needs 10 items, 9 of them light only the dot of the single draw, and 10
    // light both.
    visible(ui.AdvanceFlag10, dots.GetMultiFlag(DrawKind.diamond) || (!!diamond && replacements >= diamond.sk_multi_num));
    visible(ui.FlagFriend10, dots.GetMultiFlag(DrawKind.friendship));
    visible(ui.ShopFlag, ShopFlag.Ins.GetFlag(ShopType.heroes));
    for (const card of ui.component) card.showDot();
  }

  private OnSwitch(): void {
    // The switch changes how a diamond draw is paid, so the price in the panel has to be drawn
    // again.
    this.mLottery2UseItem = this.ui.switch_lottery2.selected;
    this.PartUI_GLottery();
  }

  private OnBtnLotteryType(slot: number): void {
    const { ui } = this;
    // At the end of a swipe the finger also taps a card.
    if (ui.Tleft.isPlaying || ui.Tright.isPlaying) {
      this.PartUI_Components();
      return;
    }
    // The slot is translated with the old centre, so this has to happen before anything is
    // redrawn. The tapped kind then becomes the new centre.
    this.mCurLotteryType = this.kindAt(slot).typeID;
    // The centre card is already in its place and needs no movement. Cards from the right play one
    // animation, those from the left the other.
    if (slot !== CENTRE) this.PlayUITween(slot > CENTRE ? ui.Tleft : ui.Tright, 0);
    this.OnUpdateUI();
  }

  private OnTouchBegin({ stageX }: { stageX: number }): void {
    this.touchX = stageX;
  }

  private OnTouchEnd({ stageX }: { stageX: number }): void {
    // A touch that ends without a known beginning counts as no movement.
    const moved = stageX - (this.touchX ?? stageX);
    this.touchX = undefined;
    // The row follows the finger: 80 to the right gives slot 1, so the left neighbour moves to the
    // centre, and 80 to the left gives slot 3. A movement of 59 does nothing.
    if (Math.abs(moved) >= SWIPE) this.OnBtnLotteryType(CENTRE - Math.sign(moved));
  }
}

/**
 * A free draw skips the check of the amount, so it works with an empty purse.
 */
const canPay = ({ way, itemType, amount }: DrawPrice): boolean => way === 'free' || MainCommon.CheckItemNum(itemType, amount, true);

registerWindow('WndLotteryPreview2', WndLotteryPreview2, parts);
registerEntrance(Func.recruitment, { inCity: true, open: () => WndLotteryPreview2.Ins.OpenWindow() });
