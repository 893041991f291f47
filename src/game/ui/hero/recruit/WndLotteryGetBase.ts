import { strFormat, strGet } from '#core/base/strings';
import { Observer } from '#core/host/Observer';
import { ImmUITween2End } from '#core/ui/animations';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_card } from '#game/data/tables/s_card';
import { s_lottery } from '#game/data/tables/s_lottery';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { UISoundEftMgr } from '#game/sound/UISoundEftMgr';
import { Delays } from '#game/ui/common/Delays';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';
import { Events } from '#platform/events/GameEvent';
import { resources } from '#platform/resource/ResourceManager';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Evt } from '#wire/Evt';
import { priceOfDraw } from './drawPrice';
import { baseStarOf, canShareDraw, GRID_SLOTS, HELD_BACK_BY_DRAWS, revealedFirst, SR_STAR, SSR_STAR, shareDraw } from './revealRules';

const FREE = 20000020;
const DRAW_AGAIN = 320000052;

const OPENING_SOUND = 'lottery_get_mp3';
const SLOT_SOUND = 'chouka2_mp3';
const SOUNDS = ['chouka_mp3', SLOT_SOUND, 'chouka3_mp3', 'chouka4_mp3', OPENING_SOUND];
const GLOWS: Readonly<Record<number, string | undefined>> = { [SR_STAR]: 'ui_ckz', [SSR_STAR]: 'ui_ckc' };
const ENOUGH = 0x4efd00;
const SHORT = 0xfa3b3b;
/** Milliseconds: the longest wait for the grid's opening animation, and the time from one slot to the next. */
const [GRID_MS, SLOT_MS] = [1000, 200];
/** The cards of the rarest heroes are larger. */
const RAREST_SCALE = 1.1;
/** Heroes from this star on have a picture and a voice to load. */
const PICTURE_STAR = 4;

const parts = {
  btnAgain: Button,
  btnSkip: Button,
  btnReturn: Button,
  btnShare: Group,
  qqShareG: Button,
  g_btn: Group,
  g_cost: Group,
  cost_icon: Image,
  cost_num: Label,
  has_num: Label,
  g_one: Group,
  one: Component,
  one_0: TweenGroup,
  eft12: Group,
  g_mult: Group,
  mult: TweenGroup,
  slotGroup: each(Group, 0, 11, 'g_mult#'),
  slot: each(Component, 0, 11, 'mult#'),
  slotName: each(Label, 0, 11, 'name#'),
  oneName: Label,
  slotTween: each(TweenGroup, 0, 11, 'mult_#'),
  eft: each(Group, 0, 11),
};

const reveal = () => getWnd('WndLotteryGetSR');
const hall = () => getWnd('WndLotteryPreview2');

/** The result of the last draw: one hero, or a grid of heroes that appear one after the other. */
export abstract class WndLotteryGetBase extends UIBase<typeof parts> {
  protected abstract readonly windowId: number;
  /** The draw that is shown: its kind, and the item types that it brought. The answer to a refused draw clears those of the manager. */
  private kind = 0;
  private drawn: readonly number[] = [];
  /** False while the grid is being revealed. The player cannot leave then. */
  ActionEnd = true;
  /** Whether the grid has begun to appear. */
  private bShowAll = false;
  /** Whether the last hero of `mSRType` is being revealed. */
  private bOneSR = false;
  /** Heroes who will each be revealed in a window of their own before the grid. */
  private mSRType: number[] = [];
  private mDoOpen = false;
  private mIsSkip = false;
  /** Despite its name, true when the buttons are shown. */
  private mHideBtn = true;
  /** Set when a draw brought just one SSR. Only his reveal is shown then, and notices that were held back wait for its end. */
  private mAgain = false;
  private mHasSSR = false;
  private readonly timeOutKey = new Delays();

  Open(skip = false, showButtons = true): void {
    const drawn = lastDraw();
    if (!drawn.length) return;
    if (drawn.length === 1 && baseStarOf(drawn[0]) >= SSR_STAR) {
      this.mAgain = true;
      // The window may still show the result of the draw before.
      this.SimpleClose();
      reveal().Open(drawn[0], 0);
      return;
    }
    this.kind = ZXLotteryMgr.Ins.GetPickType();
    this.drawn = drawn;
    this.CheckPreSR(drawn);
    this.mHasSSR = this.mAgain = this.bShowAll = false;
    this.mDoOpen = true;
    this.mIsSkip = skip;
    this.mHideBtn = showButtons;
    this.revealNext();
    UIMgr.Ins.OpenWindow(this.windowId);
  }

  /** Called when the player has left the reveal of one hero. Returns whether this window goes on with its result. */
  TimerContinue(): boolean {
    if (!this.mDoOpen) return false;
    if (!this.revealNext()) this.ShowCardAll();
    return true;
  }

  GetAgain(): boolean {
    return this.mAgain;
  }

  IsSkinShow(): boolean {
    return !!this.curSkin;
  }

  GetPreLoadedReses(): string[] {
    const keys = lastDraw().flatMap((type) => {
      const row = s_card.Ins.Query(type);
      const ofHero = row && row.sk_star >= PICTURE_STAR ? [IconInfoMgr.Ins.QueryCardModelPic(type), row.sk_sound] : [];
      return [IconInfoMgr.Ins.QueryAny(type) ?? '', ...ofHero];
    });
    return [...new Set([...keys, ...SOUNDS])].filter((key) => resources.has(key));
  }

  override SimpleClose(): void {
    if (this.ActionEnd) super.SimpleClose();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnAgain, () => this.OnBtnAgain());
    this.tap(ui.btnSkip, () => this.OnBtnSkip());
    this.tap(ui.qqShareG, shareDraw);
    this.AddCtrlLsn(ui.mult, this.OnGridOpened, Events.COMPLETE);
  }

  override OnInit(): void {
    UISoundEftMgr.Ins.PlayEft(OPENING_SOUND);
    for (const event of [Evt.drawCountsChanged, Evt.bagRecordChanged]) this.AddObserver(event, this.redrawPrice);
  }

  override OnUpdateUI(): void {
    // A new day must not interrupt the reveal.
    if (this.bShowAll) {
      this.redrawPrice();
      return;
    }
    const { ui, drawn } = this;
    const isOne = drawn.length === 1;
    this.timeOutKey.cancel();
    for (const part of [ui.btnAgain, ui.g_cost, ui.btnReturn, ui.btnShare]) visible(part, this.mHideBtn);
    ui.g_one.visible = isOne;
    ui.g_mult.visible = ui.btnSkip.visible = !isOne;
    for (const group of ui.slotGroup) group.visible = false;
    if (isOne) this.PartUI_One(drawn[0]);
    else {
      this.PartUI_Btn(false);
      if (!this.mSRType.length && !this.bOneSR) this.ShowCardAll();
    }
  }

  override OnHideWindow(): void {
    this.timeOutKey.cancel();
    this.OnNeverShown();
    getWnd('WndActBack').SlipBack();
  }

  override OnNeverShown(): void {
    this.mDoOpen = this.bShowAll = this.bOneSR = this.mHasSSR = false;
    this.mHideBtn = this.ActionEnd = true;
    this.mSRType = [];
    this.drawn = [];
    Observer.dispatchEvent(Evt.drawResultClosed);
    if (!this.mAgain) Observer.dispatchEvent(Evt.heldAchievementTips, HELD_BACK_BY_DRAWS);
  }

  ReloginClearData(): void {
    this.mAgain = this.mIsSkip = false;
  }

  // ---- the reveal

  /** The slots of the grid that hold a hero, and his card type. */
  private get heroSlots(): [slot: number, cardType: number][] {
    return [...this.drawn.slice(0, GRID_SLOTS).entries()].filter(([, type]) => baseStarOf(type));
  }

  private CheckPreSR(drawn: readonly number[]): void {
    this.mSRType = revealedFirst(drawn, reveal().GetArrNewCard()).filter((type) => !ZX_GLOBAL.NO_CARD_IMG_SHOW.includes(type));
  }

  private revealNext(): boolean {
    const next = this.mSRType.shift();
    this.bOneSR = next !== undefined && !this.mSRType.length;
    if (next !== undefined) reveal().Open(next, 0);
    return next !== undefined;
  }

  private PartUI_One(type: number): void {
    const { ui } = this;
    item.SetType(ui.one, type);
    item.SetTypeName(ui.oneName, type);
    UIEffect.DelSeqAni(ui.eft12);
    this.timeOutKey.after(ZX_GLOBAL.LOTTERY_CHOUKA_ZC, () => glow(ui.eft12, type));
    this.PlayUITween(ui.one_0, 0);
    this.bShowAll = true;
    this.endReveal();
  }

  private ShowCardAll(): void {
    const { ui } = this;
    if (this.bShowAll || !this.curSkin) return;
    this.bShowAll = true;
    for (const [i, type] of this.heroSlots) {
      item.SetParam(ui.slot[i], tmpItemParam.get().SetItemType(type).SetTipNone());
      item.SetTypeName(ui.slotName[i], type);
      ui.slotGroup[i].scaleX = ui.slotGroup[i].scaleY = baseStarOf(type) >= SSR_STAR ? RAREST_SCALE : 1;
      UIEffect.DelSeqAni(ui.eft[i]);
    }
    if (this.mIsSkip) this.showAtOnce();
    else {
      this.PlayUITween(ui.mult, 0);
      this.timeOutKey.after(GRID_MS, () => this.OnGridOpened());
    }
  }

  /** Called when the grid's animation has ended, or has taken too long. */
  private OnGridOpened(): void {
    if (this.mIsSkip || !this.ActionEnd) return;
    const slots = this.heroSlots;
    this.timeOutKey.cancel();
    this.ActionEnd = false;
    for (const [i, type] of slots) this.timeOutKey.after(i * SLOT_MS, () => this.showSlot(i, type));
    this.timeOutKey.after((slots.at(-1)?.[0] ?? 0) * SLOT_MS, () => this.endReveal());
  }

  private showSlot(i: number, type: number): void {
    const { ui } = this;
    ui.slotGroup[i].visible = true;
    UISoundEftMgr.Ins.PlayEft(SLOT_SOUND);
    this.PlayUITween(ui.slotTween[i], 0);
    this.timeOutKey.after(ZX_GLOBAL.LOTTERY_CHOUKA_ZC, () => glow(ui.eft[i], type));
  }

  private showAtOnce(): void {
    const { ui } = this;
    this.timeOutKey.cancel();
    this.PlayUITween(ui.mult, GRID_MS);
    for (const [i, type] of this.heroSlots) {
      ImmUITween2End(ui.slotTween[i]);
      ui.slotGroup[i].visible = true;
      glow(ui.eft[i], type);
    }
    this.endReveal();
  }

  private endReveal(): void {
    this.ActionEnd = true;
    this.mHasSSR = this.heroSlots.some(([, type]) => baseStarOf(type) === SSR_STAR);
    this.ui.btnSkip.visible = false;
    this.PartUI_Btn(true);
    hall().OnSetBtnEnanle(true);
  }

  private OnBtnSkip(): void {
    this.mIsSkip = true;
    if (this.bShowAll) this.showAtOnce();
    else this.ShowCardAll();
  }

  // ---- drawing again

  private redrawPrice(): void {
    this.PartUI_Btn(this.ui.g_btn.visible);
  }

  private PartUI_Btn(show: boolean): void {
    const { ui } = this;
    ui.g_btn.visible = show || this.mIsSkip;
    visible(ui.qqShareG, ui.g_btn.visible && this.mHasSSR && canShareDraw());
    const row = s_lottery.Ins.Query(this.kind);
    if (!row || !ui.g_btn.visible) return;
    const ten = this.drawn.length > 1;
    const { way, itemType, amount } = priceOfDraw(row, ten);
    ui.btnAgain.label = strFormat(DRAW_AGAIN, ten ? row.sk_multi_num : 1);
    ui.cost_num.text = way === 'free' ? strGet(FREE) : `/${amount}`;
    for (const part of [ui.has_num, ui.cost_icon]) visible(part, way !== 'free');
    if (way === 'free') return;
    const held = amountHeld(itemType);
    ui.cost_icon.source = IconInfoMgr.Ins.QueryItem(itemType);
    ui.has_num.text = MainCommon.NumValFormate(held);
    ui.has_num.textColor = held >= amount ? ENOUGH : SHORT;
  }

  private OnBtnAgain(): void {
    hall().OnBtnLottery(this.kind, this.drawn.length > 1, false);
  }
}

const lastDraw = (): number[] => ZXLotteryMgr.Ins.GetLInfoList().map(({ itemType }) => itemType);

function glow(holder: Group, cardType: number): void {
  const effect = GLOWS[baseStarOf(cardType)];
  if (effect) UIEffect.AddEffectFront(holder, tmpEft.get().SetEft(effect));
}

registerView('WndLotteryGetBase', WndLotteryGetBase, parts);
