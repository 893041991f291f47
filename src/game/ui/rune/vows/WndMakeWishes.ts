/*
 * Lets the player pick a wished talent, pay for vows and claim the talents that the points have
 * reached. The state of the vow stays in `ZxTalentMgr`; this window sends requests and draws again
 * after the answer. A vow starts in `OnBtnWishes`, which notes the points so far, and goes on in
 * `OnAnswer`, which shows the gain and then either plays the effects or redraws at once. While the
 * effects play, no further vow can start, and the redraw that the answer calls for waits until
 * they end.
 */
import { strGet, strHtmlFormateParse } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_config } from '#game/data/tables/s_config';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { WishesFlag } from '#game/flag/rune/WishesFlag';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openRules } from '#game/ui/common/openTips';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { type UserTalentVowInfo, VowOperation } from '#game/ui/hero/talents/UserTalentVowInfo';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { UserData } from '#wire/UserData';
import { openTalentShop, plainParam } from '../talents/talentViews';
import { EffectChain } from './EffectChain';
import { hasStepToClaim, hasVowsLeft, isClaimable, isFulfilled, stepsOf } from './vowRules';
import { WndMakeWishesSkill } from './WndMakeWishesSkill';

const RULES = 10000075;
const NO_WISH = 10000076;
const CHOOSE_A_WISH = 10000078;
const YOUR_WISH = 10000079;
const COST_NOT_MET = 10000080;
const COST_MET = 10000081;
const EARLIER_STEP_FIRST = 10000083;
const CLAIM_FIRST = 10000085;
const NO_VOWS_LEFT = 10000087;
const VOW_UNDER_WAY = 10000089;
const LUCKY_GAIN = 21002142;

const SPARKLE_EVERY_MS = 3000;
const GAIN_SHOWN_MS = { skipped: 500, played: 1000 };
/**
 * The chain in `playVow` has one first and three later effects, so it ends after about 1500 + 3 *
 * 1200 = 5100 ms at the latest.
 */
const LIMIT_MS = { first: 1500, later: 1200 };

const parts = {
  group: Group,
  Embed: TweenGroup,
  wishesItem: Component,
  btnAdd: Button,
  g_wishesItemName: Group,
  wishesItemName: Label,
  lbl_wishes: Label,
  g_Prg: Group,
  /** The bar with the steps of the reward. */
  g_get: Group,
  prgCur: ZXProgressBar,
  lbl_cur: Label,
  steps: each(Group, 1, 3, 'g_get#'),
  getItem: each(Component, 1, 3),
  lbl_get: each(Label, 1, 3),
  img_canGet: each(Image, 1, 3),
  g_hasGet: each(Group, 1, 3),
  g_cur: Group,
  rectCrystal: Group,
  rectWishes1: Group,
  rectWishes4: Group,
  rectWishes5: Group,
  rectWishes7: Group,
  img_cost: Image,
  lbl_cost: Label,
  btnWishes: Button,
  skipTw: CheckBox,
  btnSell: Button,
  btnShop: Button,
  btnMelting: Button,
  btnRule: Button,
};

/** The player chooses a talent and makes vows. The points from vows bring him the talents of its group, one after the other. */
export class WndMakeWishes extends UIBase<typeof parts> {
  static get Ins(): WndMakeWishes {
    return singleton(this);
  }

  private mSkipTw = false;
  /** The points before the last vow. */
  private mOldVal = 0;
  /**
   * Set while the chain of effects plays. Both the end of the chain and the hiding of the window
   * have to clear it, or `bWishes` would refuse all further vows.
   */
  private isAnimating = false;
  private gainTimer = 0;
  private readonly show = new EffectChain();
  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    // While the vows are locked, neither the flag nor the window is touched.
    if (!FuncOpen(Func.talentVows, true)) return;
    WishesFlag.Ins.SetFlagOpen();
    UIMgr.Ins.OpenWindow(WND.WndMakeWishes);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnWishes, () => this.OnBtnWishes());
    // The skin parts count from 1 and the steps from 0, so a tap on `getItem` 3 asks for index 2.
    this.tap(ui.getItem, (step) => this.OnBtnGet(step - 1));
    this.tap(ui.btnAdd, () => WndMakeWishesSkill.Ins.Open());
    this.tap(ui.wishesItem, () => this.OnBtnChange());
    this.tap(ui.btnSell, () => getWnd('WndTalentSell').Open());
    this.tap(ui.btnShop, openTalentShop);
    this.tap(ui.btnMelting, () => this.OnBtnMelting());
    this.tap(ui.btnRule, () => openRules(RULES));
    this.AddCtrlLsn(ui.skipTw, this.OnSkipTw, Events.CHANGE);
  }

  override OnInit(): void {
    // Only a stored 1 skips the animation; a missing value plays it.
    this.mSkipTw = UserDataMgr.Ins.GetData(UserData.vowAnimationSkipped) === 1;
    this.AddObserver(Evt.talentVowAnswered, this.OnAnswer);
    // A change in the number of coins redraws the cost alone, so it does not disturb the wish, the
    // bar or a running animation.
    this.subscriptions.on(AttrObser, Item.wishingCoin, this.PartUI_Cost);
    this.subscriptions.every(SPARKLE_EVERY_MS, this.OnSparkle);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.skipTw.selected = this.mSkipTw;
    UIEffect.AddEffectFront(ui.rectCrystal, tmpEft.get().SetEft('ui_xyc02'));
    visible(ui.btnMelting, FuncPreShow(Func.talentMelting) && FuncOpen(Func.talentMelting));
    this.PartUI_Wish();
    this.PartUI_Steps();
    this.PartUI_Cost();
  }

  /**
   * `stop` does not call the end callback of the chain, so `isAnimating` is cleared here by hand.
   * The gain is removed together with its timer, which would otherwise fire on the hidden window.
   */
  override OnHideWindow(): void {
    this.show.stop();
    this.isAnimating = false;
    this.StopUITween(this.ui.Embed);
    this.removeGain();
  }

  ReloginClearData(): void {
    this.mOldVal = 0;
    this.mSkipTw = false;
  }

  /**
   * Read from the manager at each use, so drawing and checks work with its present state and no
   * copy has to be kept up to date.
   */
  private get mVowInfo(): Readonly<UserTalentVowInfo> {
    return ZxTalentMgr.Ins.VowInfo;
  }

  private get mCostNum(): number {
    return s_config.Ins.QueryVal('TALENT_VOW_CONSUME');
  }

  /** Whether a vow is waiting for its answer or its animation is still playing. */
  private get bWishes(): boolean {
    return ZxTalentMgr.Ins.isVowing || this.isAnimating;
  }

  // ---- drawing

  private PartUI_Wish(): void {
    const { ui } = this;
    // A wished type that is missing from the table is drawn like no wish at all.
    const wished = s_card_talent.Ins.Query(this.mVowInfo.vowType);
    ui.lbl_wishes.text = strGet(wished ? YOUR_WISH : CHOOSE_A_WISH);
    for (const control of [ui.g_wishesItemName, ui.wishesItem, ui.g_Prg]) visible(control, !!wished);
    if (!wished) {
      this.StopUITween(ui.Embed);
      // Returns the group to its starting height, so that no offset remains once the tween has
      // stopped.
      ui.group.y = 0;
      return;
    }
    this.PlayUITween(ui.Embed, 0, true, true);
    item.SetParam(ui.wishesItem, plainParam(wished.sk_id));
    ui.wishesItemName.text = wished.sk_name;
  }

  private PartUI_Steps(): void {
    const { ui, mVowInfo: vow } = this;
    const steps = stepsOf(vow);
    // The last step is taken as the end of the bar, which needs steps in rising order. Without
    // steps, or with a last value of 0, 100 keeps the divisions below from dividing by 0.
    const mValMax = steps.at(-1)?.sk_vow_val || 100;
    for (const [n, group] of ui.steps.entries()) {
      const step = steps[n - 1];
      visible(group, !!step);
      if (!step) continue;
      // Places the step in proportion to its points: with steps at 100, 200 and 400 and a width of
      // 500, they stand at 125, 250 and 500.
      group.x = Math.ceil((ui.g_get.width * step.sk_vow_val) / mValMax);
      ui.lbl_get[n].text = String(step.sk_vow_val);
      item.SetParam(ui.getItem[n], plainParam(step.sk_wish_item).SetTalentQua(step.sk_quality));
      ui.img_canGet[n].visible = isClaimable(vow, step, n - 1);
      // `receiveIdx` is compared with the part number that counts from 1: at 1 the first step is
      // marked as received, at 2 the first two.
      ui.g_hasGet[n].visible = vow.receiveIdx >= n;
    }
    ui.lbl_cur.text = String(vow.vowVal);
    // Rounded up, so even a few points show: 150 of 400 is 37.5 and becomes 38.
    ui.prgCur.value = Math.ceil((vow.vowVal / mValMax) * 100);
  }

  private PartUI_Cost(): void {
    const { ui, mCostNum: needed } = this;
    const held = amountHeld(Item.wishingCoin);
    ui.img_cost.source = IconInfoMgr.Ins.QueryItem(Item.wishingCoin);
    ui.lbl_cost.textFlow = strHtmlFormateParse(held >= needed ? COST_MET : COST_NOT_MET, held, needed);
  }

  private OnSparkle(): void {
    playOnce(this.ui.rectCrystal, 'ui_xyc03');
  }

  // ---- making a vow

  private OnBtnWishes(): void {
    // The order of the checks decides which message the player sees. A vow under way comes first,
    // so that a second tap cannot send another request or overwrite `mOldVal`.
    const { mVowInfo: vow } = this;
    if (this.bWishes) errorTip_strGet(VOW_UNDER_WAY);
    else if (!vow.vowType) errorTip_strGet(NO_WISH);
    else if (!s_card_talent.Ins.Query(vow.vowType) || !MainCommon.CheckItemNum(Item.wishingCoin, this.mCostNum, true)) return;
    else if (isFulfilled(vow)) errorTip_strGet(CLAIM_FIRST);
    else if (!hasVowsLeft(vow)) errorTip_strGet(NO_VOWS_LEFT);
    else {
      // Noted before the request is sent, because by the time of the answer `vowVal` is expected
      // to hold the new points.
      this.mOldVal = vow.vowVal;
      ZxTalentMgr.Ins.MsgUserOperateVow(vow.vowType, VowOperation.vow);
    }
  }

  /**
   * Answers to claims arrive here too. They, like a failed vow, only cause a redraw; a vow that
   * succeeded with the animation on is redrawn when the effects end.
   */
  private OnAnswer({ data: [operation, result] }: Heard<'talentVowAnswered'>): void {
    const isVowMade = operation === VowOperation.vow && result === 1;
    // Depends on the manager having taken over the new points before this observer runs; otherwise
    // the gain would come out as 0.
    if (isVowMade) this.showGain(this.mVowInfo.vowVal - this.mOldVal);
    if (isVowMade && !this.mSkipTw) this.playVow();
    else this.OnUpdateUI();
  }

  private playVow(): void {
    const { ui } = this;
    const links = [
      { holder: ui.rectWishes1, effect: 'xuyuanbi', action: 'ani', limitMs: LIMIT_MS.first },
      { holder: ui.rectWishes4, effect: 'ui_xyc04', limitMs: LIMIT_MS.later },
      { holder: ui.rectWishes5, effect: 'ui_xyc05', action: 'd_show', limitMs: LIMIT_MS.later },
      { holder: ui.rectWishes7, effect: 'ui_xyc07', limitMs: LIMIT_MS.later },
    ];
    // Set before the chain starts, because the callback passed to `play` is what clears it.
    this.isAnimating = true;
    this.show.play(links, () => {
      this.isAnimating = false;
      this.OnUpdateUI();
    });
  }

  private showGain(gain: number): void {
    const { g_cur } = this.ui;
    // A gain above the configured base gets the lucky text in front: with a base of 10, a gain of
    // 25 has it and a gain of 10 does not.
    const lead = gain > s_config.Ins.QueryVal('TALENT_VOW_BASE') ? strGet(LUCKY_GAIN) : '';
    // Clears the earlier label and its timer first. The old timer would otherwise take away the
    // new label too soon.
    this.removeGain();
    g_cur.addChild(Object.assign(new Label(), { text: `${lead}+${gain}`, size: 40, stroke: 2, horizontalCenter: 0, bottom: g_cur.height }));
    this.gainTimer = setTimeOut(this.removeGain, this, this.mSkipTw ? GAIN_SHOWN_MS.skipped : GAIN_SHOWN_MS.played);
  }

  /**
   * Empties the whole group, so nothing else that should last may be placed in `g_cur`.
   */
  private removeGain(): void {
    clearTimeOut(this.gainTimer);
    this.gainTimer = 0;
    this.ui.g_cur.removeChildren();
  }

  // ---- other buttons

  private OnBtnGet(index: number): void {
    const { mVowInfo: vow } = this;
    const step = stepsOf(vow)[index];
    if (!step) return;
    // A step that the points have not reached shows its item instead of claiming it.
    if (vow.vowVal < step.sk_vow_val) getWnd('WndTipItemInfo').OpenFor(step.sk_id, false, { qua: step.sk_quality });
    else if (index > vow.receiveIdx) errorTip_strGet(EARLIER_STEP_FIRST);
    else ZxTalentMgr.Ins.MsgUserOperateVow(step.sk_id, VowOperation.receive, index);
  }

  /**
   * The wish can be changed only when nothing is left to claim. The present type is handed over to
   * the window of choice.
   */
  private OnBtnChange(): void {
    const { mVowInfo: vow } = this;
    if (hasStepToClaim(vow) || isFulfilled(vow)) errorTip_strGet(CLAIM_FIRST);
    else WndMakeWishesSkill.Ins.Open(vow.vowType);
  }

  private OnBtnMelting(): void {
    if (!FuncOpen(Func.talentMelting, true)) return;
    getWnd('WndGuildMelting').Open();
    this.SimpleClose();
  }

  private OnSkipTw(): void {
    // Flips the field without reading the box, so the two have to agree beforehand; `OnUpdateUI`
    // sees to that by setting the box from the field.
    this.mSkipTw = !this.mSkipTw;
    // Stored as 1 or 0, the form that `OnInit` compares with.
    UserDataMgr.Ins.SetData(UserData.vowAnimationSkipped, Number(this.mSkipTw));
  }
}

registerWindow('WndMakeWishes', WndMakeWishes, parts, { showTop: true });
// The entrance goes through `Open`, so the check for locked vows applies there as well.
registerEntrance(Func.talentVows, { inCity: true, open: () => WndMakeWishes.Ins.Open() });
