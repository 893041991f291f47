/*
 * Draws one row of the carnival list and handles its button. A row holds either a task or goods,
 * told apart by whether the entry is an ActData, and drawing and tapping branch on the same test.
 * showTask and showGoods work out their own state and share showCommon for title, rewards and
 * buttons. A tap checks the entry's state again instead of relying on what was drawn.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { loopWhile } from '#game/ui/common/loopWhile';
import { setComponentGray } from '#game/ui/common/main/colours';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { showRewards } from '#game/ui/common/showRewards';
import { getWnd } from '#game/ui/getWnd';
import { lockOf } from '#game/ui/shop/goods/goodsLocks';
import { leadToUnlock, offerToLeave } from '#game/ui/shop/goods/leadToUnlock';
import { showPrice } from '#game/ui/shop/goods/prices';
import type { S_SHOP_ITEM } from '#game/ui/shop/goods/S_SHOP_ITEM';
import { ShopTill, tellSoldOut } from '#game/ui/shop/goods/ShopTill';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';
import { claimLine } from '../frame/page/requests';
import { carnivalWeek, GetNowDay, GetTypeByDay } from './carnivalDays';
import { ActData, hasWeekEnded, POINTS_HIDDEN_IN_LIST, shownProgress } from './carnivalLists';

export const DAY_NOT_BEGUN = 550010699;
/**
 * CLAIMED serves both as the button's label and as the tip for a tap on a task already claimed.
 */
const CLAIM = 21001310;
const CLAIMED = 21001311;
const GO = 21001564;
const BUYS_LEFT = 22000300;
const PROGRESS = 22000301;
const ENDED = 22000325;
const TO_RECHARGE = 22000233;

const CLAIMABLE_EFFECT = 'kelingqu';

const parts = {
  title: Label,
  desc: Label,
  /** Shown in place of `g_in_act` once the week is over. */
  desc0: Label,
  g_in_act: UIComponent,
  btn: Button,
  btnBlue: Button,
  flag: UIComponent,
  g_Old: UIComponent,
  oldItem: Image,
  oldNum: Label,
  buy_limit: Label,
  p: each(Component, 1, 4),
};

/** A task or something on sale, with the week that it belongs to. */
export interface CarnivalRow {
  readonly opType: number;
  readonly entry: ActData | S_SHOP_ITEM;
}

/** One task of a day of the carnival, or one of its goods. */
export class WndOpenServiceCarnival_tbl extends BaseItemRenderer<typeof parts, CarnivalRow> {
  override OnCreateTbl(): void {
    // Both buttons can share a handler because showCommon shows one at a time and OnBtn decides by
    // the entry's state, not by the button.
    for (const button of [this.ui.btn, this.ui.btnBlue]) this.tap(button, () => this.OnBtn());
  }

  OnDataChg(): void {
    const { entry } = this.data;
    // This is a runtime test, so tasks must be real ActData instances; a plain object of the same
    // shape would be drawn as goods.
    if (entry instanceof ActData) this.showTask(entry);
    else this.showGoods(entry);
  }

  /** Milliseconds until an activity is no longer shown. */
  leftTimeFn(actId: number): number {
    return ActInfoMgr.Ins.GetActTimeLeft(actId);
  }

  /** Whether the time for claims is over too. */
  private get isEnded(): boolean {
    // Goes by the week's chest activity, and a remaining time of 0 means ended. This is a
    // different test from hasWeekEnded, which showGoods uses for the switch to `desc0`.
    return !this.leftTimeFn(carnivalWeek(this.data.opType).boxAct);
  }

  private showTask(task: ActData): void {
    const { ui } = this;
    const { AItem, APrg } = task;
    // Due means that the goal is reached, the reward is not taken and the task's day has begun.
    // Claiming also needs time left in the task's own activity.
    const isDue = APrg.canGet && !APrg.hasGet && hasBegun(task);
    const canClaim = isDue && this.leftTimeFn(task.ActID) > 0;
    this.showCommon(AItem.title, AItem.ArrItem, canClaim, APrg.hasGet || canClaim || task.mIsActOp);
    const action = canClaim ? CLAIM : GO;
    showPrice(ui.btn, strGet(APrg.hasGet ? CLAIMED : action));
    // Gray marks a task that is already claimed, or one whose goal was not reached before the time
    // ran out.
    setComponentGray(ui.btn, APrg.hasGet || (this.isEnded && !APrg.canGet));
    ui.desc.text = strFormat(PROGRESS, ...shownProgress(AItem.id, APrg.curPrg, AItem.maxPrg));
    visible(ui.flag, isDue);
    // A row can be given goods first and a task later, so the parts used only by goods must be
    // hidden here.
    visible(ui.g_Old, false);
    visible(ui.buy_limit, false);
  }

  private showGoods(goods: S_SHOP_ITEM): void {
    const { ui } = this;
    const isOnSale = goods.canBuy && !this.isEnded;
    const { bLock, strLock } = lockOf(goods);
    this.showCommon(goods.title, goods.ArrItem, false, !hasWeekEnded(this.data.opType));
    showPrice(ui.btn, goods.PriceNum1, goods.PriceType1);
    setComponentGray(ui.btn, !isOnSale);
    // A maximum of 0 means no limit, so no text is shown. With a maximum of 5 and 2 bought, the
    // text says 3.
    ui.desc.text = goods.maxBuyNum ? strFormat(BUYS_LEFT, goods.maxBuyNum - goods.hasBuyNum) : '';
    ui.oldItem.source = IconInfoMgr.Ins.QueryItem(goods.PriceType1);
    ui.oldNum.text = String(goods.oldPrice);
    ui.buy_limit.text = strLock;
    // The dot is kept for goods on sale for exactly one diamond.
    visible(ui.flag, isOnSale && goods.PriceType1 === Item.diamonds && goods.PriceNum1 === 1);
    visible(ui.g_Old, true);
    visible(ui.buy_limit, bLock);
  }

  private showCommon(title: string, items: readonly ItemBase[], canClaim: boolean, isActive: boolean): void {
    const { ui } = this;
    ui.title.text = title;
    showRewards(
      ui.p,
      items.filter(({ itemType }) => !POINTS_HIDDEN_IN_LIST.includes(itemType)),
    );
    // Exactly one of the two buttons is visible, and the effect runs only with the blue one.
    visible(ui.btn, !canClaim);
    visible(ui.btnBlue, canClaim);
    loopWhile(canClaim, ui.btnBlue, CLAIMABLE_EFFECT);
    visible(ui.g_in_act, isActive);
    visible(ui.desc0, !isActive);
  }

  private OnBtn(): void {
    const { entry } = this.data;
    if (entry instanceof ActData) this.doTask(entry);
    else this.buy(entry);
  }

  private doTask(task: ActData): void {
    // The order decides the answer: a reached task is claimed before the end is considered, and
    // only an unreached one in a running week leads the player to where it is done.
    if (task.APrg.hasGet) errorTip_strGet(CLAIMED);
    else if (task.APrg.canGet && !hasBegun(task)) errorTip_strGet(DAY_NOT_BEGUN);
    else if (task.APrg.canGet) claimLine(task.AItem.id);
    else if (this.isEnded) errorTip_strGet(ENDED);
    else ZXGoFuncMgr.Ins.OnGoFuncByActID(task.ActID, WND.WndOpenServiceCarnival);
  }

  private buy(goods: S_SHOP_ITEM): void {
    // Each check gives its own answer, and only goods that pass all of them reach the till: not
    // sold out, not ended, not locked, and affordable.
    if (!goods.canBuy) tellSoldOut();
    else if (this.isEnded) errorTip_strGet(ENDED);
    else if (lockOf(goods).bLock) leadToUnlock(goods, WND.WndOpenServiceCarnival, leadToRecharge);
    else if (CheckItemNum(goods.PriceType1, goods.PriceNum1, true)) ShopTill.Ins.buy(goods.shopType, goods);
  }
}

/**
 * Compares within the week that the task's day belongs to: a task of day 10 has not begun on day 9
 * and has on day 10.
 */
const hasBegun = ({ s7day: { sk_day } }: ActData): boolean => GetNowDay(GetTypeByDay(sk_day)) >= sk_day;
/**
 * Handed to leadToUnlock as a function, so the offer to leave is made only if that calls it.
 */
const leadToRecharge = () => offerToLeave(WND.WndOpenServiceCarnival, TO_RECHARGE, () => getWnd('WndRmbMain').Open());

registerView('WndOpenServiceCarnival_tbl', WndOpenServiceCarnival_tbl, parts, 'OpenServiceCarnival_tblSkin');
