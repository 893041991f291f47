/*
 * Runs the page on which golden eggs are smashed and the bonuses of two week cards are collected.
 * A tap goes to `PickCardPage`, which picks the payment from `ways`, lets `askFirst` put a
 * question and sends the request; the answer comes back through `playResult`, which plays the egg
 * before the rewards show. Buttons, held items and bonuses are redrawn by separate methods, so
 * that a countdown tick or a changed amount touches only its own part. The bonuses belong to
 * another activity, `BONUS_ACT`, and do not pass through the lottery at all.
 */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { item } from '#game/ui/common/item';
import { openWaysTo } from '#game/ui/common/openTips';
import { UIEffect } from '#game/ui/common/UIEffect';
import { wearSkin } from '#game/ui/common/wearSkin';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { DrawLog } from '../draws/DrawLog';
import { toTheMinute } from '../draws/drawTimes';
import { showHeld } from '../draws/holdings';
import { NewestLine } from '../draws/NewestLine';
import { askForLog, newestFirst } from '../draws/publicLog';
import type { PageSpec } from '../frame/page/ActPage';
import { leaveFor, operateAct } from '../frame/page/requests';
import { registerActs } from '../frame/registry';
import { type DrawEffect, playIdle, playResultOnce } from './DrawEffect';
import { WndAct_LuckyEggLog } from './logWindows';
import { PickCardPage } from './PickCardPage';
import { IsFree, isFreeNow, Lottery, type Payment, paymentOf, showFreeDraws, showPayment, type Ways, WITH_FREE_BUTTON } from './payment';
import { WndAct_LuckyEggMainTbl, WndAct_LuckyEggMainTblLog } from './rows';
import { BONUS_ACT, BONUS_CARDS, bonusOf } from './weekCardBonus';

const GOLDEN_EGG = 670;
const RULES = 10000283;
const SPEND_DIAMONDS = 320000359;
const ACTIVATE = 10000550;
const CLAIM = 10000158;
const CLAIMED = 10100606;
const EGG: DrawEffect = { name: 'zajd', idle: 'ani1', result: 'ani2' };

const parts = {
  ani: Group,
  list_item: rows(WndAct_LuckyEggMainTbl),
  list_log: rows(WndAct_LuckyEggMainTblLog),
  btnMoreLog: Button,
  g_my_item: Group,
  my_item_icon: Image,
  my_item_num: Label,
  btnAdd: Button,
  free_desc: Label,
  btnLottery1: Button,
  btnLottery10: Button,
  flagLottery1: Image,
  flagLottery10: Image,
  btn_do: each(Button, 1, 2),
  item: each(Component, 1, 2),
  flag: each(Image, 1, 2),
};

/** The parts of card 1 have the number 2, and the other way round. */
const crosswise = (n: number): number => 3 - n;

/** The golden egg: drawn free, with a hammer or for diamonds. */
export class WndAct_LuckyEggMain extends PickCardPage<typeof parts> {
  static get Ins(): WndAct_LuckyEggMain {
    return singleton(this);
  }

  /**
   * The tick redraws the draw buttons because a free draw falls due by time alone, without any
   * event. Redrawing listens to all activities, since the bonus buttons depend on `BONUS_ACT` and
   * not on the egg's own activity.
   */
  protected readonly spec: PageSpec = {
    window: WND.WndAct_LuckyEggMain,
    // Whatever open activity the page is opened for, it works as the golden egg; a closed one
    // gives no activity.
    act: (given) => (ActInfoMgr.Ins.IsOpen(given) ? GOLDEN_EGG : undefined),
    countdown: { to: 'end', form: toTheMinute, label: 'end_time', onTick: () => this.PartUI_Btn() },
    redraw: { acts: 'any', events: [Evt.actOperationAnswered, Evt.drawCountsChanged] },
    rule: RULES,
  };
  private readonly newest = new NewestLine();

  protected get lottery(): number {
    return Lottery.goldenEgg;
  }

  /**
   * Computed at each read, so the tap and the button both judge the free draw by the current time.
   */
  protected override get ways(): Ways {
    return { isFree: isFreeNow(this.lottery), replaces: true };
  }

  /**
   * Decides the dot in order: a claimable bonus, then a free draw, then a held token. Without the
   * info of `BONUS_ACT` it stays off, whatever the lottery offers.
   */
  CheckFlag(): boolean {
    const bonuses = ActInfoMgr.Ins.QueryActInfo(BONUS_ACT);
    if (!bonuses) return false;
    if (BONUS_CARDS.some((card) => bonusOf(bonuses, card).isClaimable)) return true;
    const { row } = this;
    if (!row) return false;
    // Everybody has diamonds at hand, so they light no dot.
    const tokens = [row.sk_cost_itemtype, row.sk_replace_cost_itemtype].filter((type) => type && type !== Item.diamonds);
    // A single token of either kind is enough. The filter above has also dropped item type 0,
    // which means that the row names no such item.
    return isFreeNow(this.lottery) || tokens.some((type) => amountHeld(type) >= 1);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnLottery1, () => this.OnBtnLottery(false));
    this.tap(ui.btnLottery10, () => this.OnBtnLottery(true));
    this.tap(ui.btnAdd, () => this.row && openWaysTo(this.row.sk_cost_itemtype));
    this.tap(ui.btnMoreLog, () => WndAct_LuckyEggLog.Ins.Open(DrawLog.goldenEgg));
    // The tap reports the number of the button, and `OnBtnBonus` wants the card: button 1 acts for
    // card 2.
    this.tap(ui.btn_do, (n) => this.OnBtnBonus(crosswise(n)));
  }

  override OnInit(): void {
    const { ui, row } = this;
    // New lines slide in through this observer, while `OnUpdateUI` puts the newest line in place
    // without the movement.
    this.AddObserver(Evt.recordLogChanged, this.OnNewLogLine);
    for (const itemType of row ? [row.sk_cost_itemtype, row.sk_replace_cost_itemtype] : [])
      this.subscriptions.on(AttrObser, itemType, this.PartUI_MyNum);
    // The prizes on display come from a gift whose id is set in the config table, not from the
    // lottery's row.
    fillList(ui.list_item, s_gift.Ins.Query(s_config.Ins.QueryVal('Luckyegg_gift')));
    MoveListFocus(ui.list_item, 0, 0);
    playIdle(ui.ani, EGG);
  }

  override AskServer(): void {
    askForLog(DrawLog.goldenEgg);
  }

  override OnUpdateUI(): void {
    this.newest.show(this.ui.list_log, newestFirst(DrawLog.goldenEgg)[0]);
    this.PartUI_Btn();
    this.PartUI_MyNum();
    this.PartUI_Bonus();
  }

  /**
   * Removing the effect also drops its end callback, so a result still playing does not open the
   * reward window from here. `OnInit` starts the idle effect and fills the list again.
   */
  override OnHideWindow(): void {
    UIEffect.DelSeqAni(this.ui.ani);
    this.newest.clear();
    fillList(this.ui.list_item, []);
  }

  /**
   * Only a draw that costs diamonds asks. `draw` is handed to the dialog as its callback, so
   * nothing is sent before the player confirms. The amount held was already checked by
   * `OnBtnLottery`.
   */
  protected override askFirst({ way, itemType, amount }: Payment, draw: () => void): void {
    if (way !== 'cost' || itemType !== Item.diamonds) draw();
    else {
      const question = tmpConfirmInfo.get().SetBtnNum(2).SetContent(strFormat(SPEND_DIAMONDS, amount));
      question.SetCheckType(ConfirmKey.lotteryForDiamonds).SetCostWarn(true).SetCbFunc(draw).OpenWnd();
    }
  }

  /**
   * The egg breaks the same way for every result, so the results are ignored. The dots are
   * refreshed at once, since the draw may have used up the free draw or the last hammer.
   */
  protected playResult(_results: unknown, done: () => void): void {
    ActInfoFlag.Ins.Notify();
    playResultOnce(this.ui.ani, EGG, done);
  }

  private OnNewLogLine(): void {
    this.newest.slideIn(this.ui.list_log, newestFirst(DrawLog.goldenEgg)[0]);
  }

  private PartUI_Btn(): void {
    const { ui, row, ways } = this;
    if (!row) return;
    const [one, ten] = [paymentOf(row, false, ways), paymentOf(row, true, ways)];
    // The label uses `IsFree` but the button uses `isFreeNow`. With exactly 0 seconds to go, the
    // label already counts the free draws while the button still shows a paid draw.
    showFreeDraws(ui.free_desc, row, IsFree(this.lottery));
    showPayment(ui.btnLottery1, one);
    showPayment(ui.btnLottery10, ten);
    // The flag marks draws that do not touch the cost item. If ten draws take 10 replacement
    // items, holding 10 shows the flag; holding 9 falls back to the cost item, if the row has one,
    // and hides it.
    visible(ui.flagLottery1, one.way !== 'cost');
    visible(ui.flagLottery10, ten.way !== 'cost');
  }

  /**
   * A row without a cost item hides the whole group, and then there is no amount to fill in.
   */
  private PartUI_MyNum(): void {
    const { ui, row } = this;
    visible(ui.g_my_item, !!row?.sk_cost_itemtype);
    if (row?.sk_cost_itemtype) showHeld(ui.my_item_icon, ui.my_item_num, row.sk_cost_itemtype);
  }

  private PartUI_Bonus(): void {
    const { ui } = this;
    const bonuses = ActInfoMgr.Ins.QueryActInfo(BONUS_ACT);
    if (!bonuses) return;
    for (const [n, button] of ui.btn_do.entries()) {
      // `n` numbers the parts and `crosswise(n)` the card, so the parts numbered 1 show card 2.
      // Every part below must be indexed by `n`.
      const { gift, isActive, isClaimed, isClaimable } = bonusOf(bonuses, crosswise(n));
      const first = s_gift.Ins.QueryFirstItem(gift);
      if (first) item.SetBase(ui.item[n], first);
      wearSkin(button, isActive ? 'Button_uf_redwSkin' : 'Button_uf_redw_blueSkin', () => {});
      // An inactive card says "activate" even before its claim is looked at; only an active one
      // tells claimed from claimable.
      button.label = strGet(!isActive ? ACTIVATE : isClaimed ? CLAIMED : CLAIM);
      // An inactive card keeps its button enabled, because the tap then leads to the place where
      // cards are activated.
      button.enabled = !isClaimed;
      visible(ui.flag[n], isClaimable);
    }
  }

  private OnBtnBonus(card: number): void {
    const bonuses = ActInfoMgr.Ins.QueryActInfo(BONUS_ACT);
    if (!bonuses) return;
    // Takes the card's number, already converted by the tap handler. An active card sends a claim
    // for it; otherwise the player is taken to the week cards.
    if (bonusOf(bonuses, card).isActive) operateAct(BONUS_ACT, [card]);
    else leaveFor(Func.eudemonWeekCards);
  }
}

registerWindow('WndAct_LuckyEggMain', WndAct_LuckyEggMain, parts, WITH_FREE_BUTTON);
registerActs(GOLDEN_EGG, { page: 'WndAct_LuckyEggMain', onlyDot: () => WndAct_LuckyEggMain.Ins.CheckFlag() });
