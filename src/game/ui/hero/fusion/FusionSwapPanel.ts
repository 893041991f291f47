import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ComponentEx } from '#core/ui/ComponentEx';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { s_card } from '#game/data/tables/s_card';
import { s_item_swap, type s_item_swap_item } from '#game/data/tables/s_item_swap';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { showHeroCost } from '../choose/costSlot';
import { FormationLeave } from '../choose/FormationLeave';
import { isSpare } from '../choose/heroCosts';
import { isIdle } from '../crystal/giveAway';
import { ZxCrystalSlotMgr } from '../crystal/ZxCrystalSlotMgr';
import { HeroPickTbl } from '../picking/HeroPickTbl';
import { ownHeroes, PickList } from '../picking/PickList';
import { showSwapSide, sideOf } from '../picking/swapSide';
import { costCardsOf, type SwapKind, swap, swapMaterials } from './swapKinds';

const LEAVES_CRYSTAL = 320000017;
const NO_HERO = 22000051;
const NO_TARGET = 22000052;
const TOO_FEW_CARDS = 22000053;
const CHOOSE_TARGET = 22000056;

const parts = {
  SwapList: rows(HeroPickTbl),
  noSwapCard: Group,
  swapDesc: Label,
  btnSwapTarget: Button,
  g_target: Group,
  gSwapCard: Group,
  swapCard: Component,
  swapCardNum: Label,
  swapCardName: Label,
  flagSwapCard: Image,
  gSwapItem: Group,
  swapCostItem: Image,
  swapCostNum: Label,
  btnSwap: Button,
};

/** The swap tab and the conversion tab of the fusion temple: a hero, the type he turns into, and the costs. */
export class FusionSwapPanel extends ComponentEx<typeof parts> {
  private kind = swap;
  private mSwapCard?: CardInfo;
  private mSwapTarget = 0;
  /** The heroes that are given for the swap. */
  private mSwapCardList: CardInfo[] = [];
  private readonly mSwapList = new PickList<CardInfo>({
    IsSel: (card) => card === this.mSwapCard,
    OnSel: (card) => this.leave.ask(card.idCard, () => this.SetSwapSel(card)),
  });
  private readonly leave = new FormationLeave();
  private readonly guard = new RequestGuard(Evt.itemSwapAnswered, Evt.conversionAnswered);

  /** The costs depend on the type that he turns into. */
  private get costRow(): s_item_swap_item | undefined {
    return this.mSwapCard && s_item_swap.Ins.Query(this.mSwapTarget, this.mSwapCard.u32Star);
  }

  private get mSwapCostItem(): ItemBase | undefined {
    return this.mSwapTarget ? this.kind.costItem(this.costRow) : undefined;
  }

  override OnCreate(): void {
    const { ui } = this;
    for (const control of [ui.btnSwapTarget, ui.g_target]) this.tap(control, () => this.OnBtnTarget());
    this.tap(ui.gSwapCard, () => this.OnBtnCostCards());
    this.tap(ui.btnSwap, () => this.OnBtnSwap());
  }

  Reset(): void {
    this.leave.cancel();
    this.mSwapCard = undefined;
    this.mSwapTarget = 0;
    this.mSwapCardList = [];
    this.mSwapList.clear();
  }

  OnUpdateUI(kind: SwapKind, camp: number): void {
    const { ui } = this;
    const offered = ownHeroes().filter((card) => kind.accepts(card) && s_card.Ins.Query(card.idCardType)?.CheckCamp(camp, false));
    offered.sort((a, b) => Number(isSpare(b)) - Number(isSpare(a)) || a.camp - b.camp || a.u32Star - b.u32Star);
    this.kind = kind;
    this.mSwapList.show(ui.SwapList, offered, ui.noSwapCard);
    this.SwapUI_Role();
  }

  /** Sets the target of the swap, and chooses the heroes that pay for it among those who are in no formation and no crystal slot. */
  SetSwapTarget(cardType: number): void {
    this.mSwapTarget = cardType;
    const cost = costCardsOf(this.costRow);
    this.mSwapCardList = this.materials()
      .filter(isIdle)
      .slice(0, cost?.num ?? 0);
    this.SwapUI_Role();
  }

  SetSwapList(cards: readonly CardInfo[]): void {
    this.mSwapCardList = [...cards];
    this.SwapUI_Card();
  }

  SwapUI_Item(): void {
    const { ui, mSwapCostItem: cost } = this;
    visible(ui.gSwapItem, !!cost);
    if (!cost) return;
    ui.swapCostItem.source = IconInfoMgr.Ins.QueryItem(cost.itemType);
    item.SetCost_Base(ui.swapCostNum, cost);
  }

  private SetSwapSel(card: CardInfo): void {
    if (card === this.mSwapCard) return;
    const targets = this.kind.targetsOf(card);
    this.mSwapCard = card;
    this.mSwapList.redraw();
    this.SetSwapTarget(targets.length === 1 ? targets[0] : 0);
  }

  private materials(): CardInfo[] {
    const cost = costCardsOf(this.costRow);
    return cost && this.mSwapCard ? swapMaterials(cost, this.mSwapCard.idCard) : [];
  }

  private SwapUI_Role(): void {
    const { ui, mSwapCard: card, mSwapTarget: target } = this;
    showSwapSide(this, 'l', card && sideOf(card));
    showSwapSide(this, 'r', card && { ...sideOf(card), cardType: target || card.idCardType, skinId: 0, isUnknown: !target });
    ui.swapDesc.text = strGet(card && this.kind === swap ? CHOOSE_TARGET : this.kind.hint);
    visible(ui.swapDesc, !target);
    visible(ui.btnSwapTarget, !!card && !target && this.kind === swap);
    visible(ui.btnSwap, !!target);
    this.SwapUI_Card();
    this.SwapUI_Item();
  }

  private SwapUI_Card(): void {
    const { ui, mSwapCardList: chosen } = this;
    const cost = costCardsOf(this.costRow);
    visible(ui.gSwapCard, !!cost);
    if (!cost) return;
    const hasDot = chosen.length < cost.num && this.materials().some((card) => !chosen.includes(card));
    showHeroCost({ head: ui.swapCard, count: ui.swapCardNum, name: ui.swapCardName, dot: ui.flagSwapCard }, cost, {
      chosen: chosen.length,
      hasDot,
    });
  }

  private OnBtnTarget(): void {
    if (this.mSwapCard && this.kind === swap) getWnd('WndFusionTempleSwap').Open(this.mSwapCard, this.mSwapTarget);
  }

  private OnBtnCostCards(): void {
    const cost = costCardsOf(this.costRow);
    if (cost && this.mSwapCard) getWnd('WndChoiceSwap').Open(cost, this.mSwapCardList, this.mSwapCard.idCard);
  }

  private OnBtnSwap(): void {
    const { kind, mSwapCard: card, mSwapTarget: target, mSwapCostItem: cost } = this;
    const costIds = this.mSwapCardList.map(({ idCard }) => idCard);
    if (!card) errorTip_strGet(NO_HERO);
    else if (!target) errorTip_strGet(NO_TARGET);
    else if (costIds.length < (costCardsOf(this.costRow)?.num ?? 0)) errorTip_strGet(TOO_FEW_CARDS);
    else if (!cost || MainCommon.CheckItemNum(cost.itemType, cost.itemNum, true)) {
      const question = strGet(kind.question) + (ZxCrystalSlotMgr.Ins.IsIntSlot(card.idCard) ? strGet(LEAVES_CRYSTAL) : '');
      askThen(question, () => this.guard.send(kind.request(card, target, costIds), (done) => done && this.OnSwapped(card)));
    }
  }

  /** The player may have chosen another hero before the answer came. */
  private OnSwapped(card: CardInfo): void {
    if (card === this.mSwapCard) this.Reset();
    this.mSwapCardList = this.mSwapCardList.filter(({ idCard }) => ZxCardMgr.Ins.GetCInfo(idCard));
    getWnd('WndFusionTemple2').OnUpdateUI();
  }
}

registerView('FusionSwapPanel', FusionSwapPanel, parts, 'FusionSwapPanelSkin');
