/*
 * Compares the shown hero with himself one star higher, picks the heroes that the star costs, and
 * sends the request. `OnUpdateUI` rebuilds the selection in `mMapCost`, and the drawing, the red
 * dot and the request all read it from there. What the player picks goes into `byHand` as well,
 * from which the next rebuild starts. Changes of the bag or of gold redraw the costs without
 * choosing heroes anew.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { s_card_lev } from '#game/data/tables/s_card_lev';
import { s_card_star, type s_card_star_item } from '#game/data/tables/s_card_star';
import { AttrObser } from '#game/msg/AttrObser';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CardParam } from '#game/ui/common/CardParam';
import { CardPortrait } from '#game/ui/common/CardPortrait';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { ChoiceMode } from '../choose/ChoiceMode';
import { showMaterial } from '../choose/costSlot';
import { chooseMaterials, HERO_SLOTS, type HeroSelection, ITEM_SLOTS } from '../choose/heroCosts';
import { giveAway } from '../crystal/giveAway';
import { BagTab } from '../list/heroLists';
import { HeroPanel } from './HeroPanel';
import { byTheTables, STAT_EFFECTS, STAT_PARTS, statsOf } from './heroStats';

/**
 * The text of `MATERIAL_HEROES` is passed as the argument of this one.
 */
const NOT_ENOUGH_OF = 500000588;
const MATERIAL_HEROES = 600000130;

/** From this star on, another star does not raise the highest level. */
const LAST_STAR = 17;

/**
 * The material controls are numbered from 1, because slot 0 of the cost, the hero himself, has no
 * control here.
 */
const parts = {
  /** Column 0 is the present star, column 1 the next. */
  star_qua: each(Label, 0, 1),
  star_lev: each(Label, 0, 1),
  star_hp: each(Label, 0, 1),
  star_atk: each(Label, 0, 1),
  star_def: each(Label, 0, 1),
  star_spe: each(Label, 0, 1),
  rightIcon: each(Image, 0, 5),
  gStarLev: Group,
  starUpEff: each(Group, 0, 3),

  g_materials: Group,
  g_material: each(Group, 1, 5),
  material: each(Component, 1, 5),
  materialNum: each(Label, 1, 5),
  materialName: each(Label, 1, 5),
  materialFlag: each(Image, 1, 5),
  btnStarUp_tab: Button,
  flagBtnStarUp: Image,
  maxTip: Group,
};

/** The star-up tab: a hero with his present and with his next star, and the heroes and items that the next star costs. */
export class HeroStarPanel extends HeroPanel<typeof parts> {
  /** Slot 0 holds the hero himself. */
  private mMapCost: HeroSelection = {};
  /** The slots that the player has filled himself. */
  private byHand: HeroSelection = {};
  /**
   * While it is busy, `OnBtnStarUp_tab` ignores taps, so a second tap cannot spend the same heroes
   * again.
   */
  private readonly guard = new RequestGuard(Evt.cardStarUpAnswered);

  /** The row of the next star. */
  private get next(): s_card_star_item | undefined {
    // Undefined if there is no further star. The costs and the button are hidden then, and
    // `maxTip` is shown.
    return s_card_star.Ins.QueryNext(this.mCard.idCardType, this.mCard.u32Star);
  }

  /**
   * Depends on `mMapCost`, so `OnUpdateUI` must have run for the shown hero. In a preview the
   * selection is empty, and the dot stays off as soon as one slot needs a hero.
   */
  override get hasDot(): boolean {
    const { next } = this;
    return !!next && this.lackingItem(next) === undefined && this.hasAllHeroes(next);
  }

  override OnCreate(): void {
    const { ui } = this;
    for (const slot of HERO_SLOTS) this.tap(ui.g_material[slot], () => this.OnBtnChoiceItem(slot));
    this.tap(ui.btnStarUp_tab, () => this.OnBtnStarUp_tab());
    this.tap(ui.starUpEff, (n) => this.wnd.OnTipHeroAttr(STAT_EFFECTS[n], ui.starUpEff[n]));
  }

  override OnInit(): void {
    this.subscriptions.on(Observer, Evt.bagRecordChanged, this.PartUI_StarMaterialSetting);
    this.subscriptions.on(AttrObser, Item.gold, this.PartUI_StarMaterialSetting);
  }

  OnUpdateUI(): void {
    const { next, mCard, mMapCost: before } = this;
    this.mMapCost = {};
    if (this.wnd.bagTab !== BagTab.heroes) return;
    // Slot 0 of the old selection tells for whom it was made. If the player picked B for hero A
    // and then moves on to C, A is not C and the pick is dropped. Without this, B would be offered
    // up for C.
    if (before[0]?.[0] !== mCard.CInfo) this.byHand = {};
    if (next && mCard.CInfo) this.mMapCost = chooseMaterials(next, mCard.CInfo, this.byHand);
    this.PartUI_StarAttr();
    this.PartUI_StarMaterialSetting();
  }

  /** Redraws, because his level may have changed on another tab and chosen heroes may have been spent there. */
  override OnShowTab(): void {
    this.OnUpdateUI();
  }

  override OnHide(): void {
    super.OnHide();
    // Both fields share one empty object here, until the next `OnUpdateUI` gives `mMapCost` its
    // own.
    this.mMapCost = this.byHand = {};
  }

  private PartUI_StarAttr(): void {
    const { ui, mCard, next } = this;
    // At star 16 the row of highest levels is shown; at 17 it is hidden, even if there is a next
    // star.
    visible(ui.gStarLev, !!mCard.CInfo && mCard.u32Star < LAST_STAR);
    const columns = [ui.star_qua, ui.star_lev, ...STAT_PARTS.map((stat) => ui[`star_${stat}`])];
    for (const part of [...columns.map((column) => column[1]), ...ui.rightIcon]) visible(part, !!next);
    // Both columns come from `byTheTables`, so that they are compared on the same basis.
    this.showColumn(0, byTheTables(mCard));
    if (next) this.showColumn(1, byTheTables(mCard).SetAttr_NextStar());
  }

  /**
   * Reads the star from `hero`, not from `mCard`, since column 1 is given the hero with his next
   * star. The values of `statsOf` must be in the order of `STAT_PARTS`, because the index joins
   * them.
   */
  private showColumn(n: number, hero: CardParam): void {
    const { ui } = this;
    const star = hero.u32Star;
    MainCommon.SetTextWithQua(ui.star_qua[n], s_card_frame.Ins.QueryQua(star), CardPortrait.Star2Qua(star));
    ui.star_lev[n].text = String(s_card_lev.Ins.QueryMaxLev(star));
    for (const [i, value] of statsOf(hero).entries()) ui[`star_${STAT_PARTS[i]}`][n].text = MainCommon.AttrFormate(value);
  }

  private PartUI_StarMaterialSetting(): void {
    const { ui, next } = this;
    for (const part of [ui.g_materials, ui.btnStarUp_tab]) visible(part, !!next);
    visible(ui.maxTip, !next);
    visible(ui.flagBtnStarUp, this.hasDot);
    if (next) for (const slot of [...HERO_SLOTS, ...ITEM_SLOTS]) this.PartUI_SetGMaterial(next, slot);
    this.wnd.PartUI_TabFlags();
  }

  private PartUI_SetGMaterial(next: s_card_star_item, slot: number): void {
    showMaterial(this.ui, slot, next.GetNeedCost(slot), this.mMapCost, this.mCard.camp);
  }

  /**
   * The type of the first item that is short, in the order of `ITEM_SLOTS`. Callers compare the
   * result with undefined, so a type of 0 would count as lacking too.
   */
  private lackingItem(next: s_card_star_item): number | undefined {
    return ITEM_SLOTS.map((slot) => next.GetNeedCost(slot)).find(({ type, num }) => !MainCommon.CheckItemNum(type, num))?.type;
  }

  /**
   * A slot without a selection counts as 0 heroes, which is enough if it needs none. With 1 hero
   * chosen where 2 are needed, the result is false.
   */
  private hasAllHeroes(next: s_card_star_item): boolean {
    return [0, ...HERO_SLOTS].every((slot) => (this.mMapCost[slot]?.length ?? 0) >= next.GetNeedCost(slot).num);
  }

  /** Whether the star-up can be sent. If not, the player is told what is missing; items are checked first. */
  private Check_MaterialCard(): boolean {
    const { next } = this;
    if (!next) return false;
    const lacking = this.lackingItem(next);
    if (lacking !== undefined) MainCommon.ItemUnEnoughTips(lacking);
    else if (!this.hasAllHeroes(next)) errorTip_strFormat(NOT_ENOUGH_OF, strGet(MATERIAL_HEROES));
    return this.hasDot;
  }

  private OnBtnChoiceItem(slot: number): void {
    const { next, mCard } = this;
    if (!next || !mCard.CInfo) return;
    // Reduces the selection of all slots to ids, slot 0 included: `{0: [A], 1: [B, C]}` becomes
    // the id of A under 0 and those of B and C under 1.
    const ids = Object.fromEntries(Object.entries(this.mMapCost).map(([n, cards]) => [n, cards.map(({ idCard }) => idCard)]));
    getWnd('WndChoiceCard').Open(next.GetNeedCost(slot), ids, slot, ChoiceMode.starUp, mCard.camp, (chosen) => {
      // `mMapCost` serves the redraw below. `byHand` keeps the choice beyond the next
      // `OnUpdateUI`, which discards `mMapCost`.
      this.mMapCost[slot] = this.byHand[slot] = chosen;
      this.PartUI_StarMaterialSetting();
    });
  }

  private OnBtnStarUp_tab(): void {
    const card = this.mCard.CInfo;
    if (!this.CheckOwned() || !card || this.guard.busy || !this.Check_MaterialCard()) return;
    // Made before the request goes out, because `tell` reads the same `card` again after the
    // answer to show what has changed.
    const before = new CardParam().SetCInfo(card);
    // Slot 0 is left out, as the hero himself is not spent; his id goes into the request
    // separately.
    const materials = HERO_SLOTS.flatMap((slot) => this.mMapCost[slot] ?? []).map(({ idCard }) => idCard);
    const tell = (ok: boolean) => {
      if (!ok) return;
      this.byHand = {};
      getWnd('WndStarUpSucce').OpenWindow(before, new CardParam().SetCInfo(card));
    };
    giveAway(materials, () => {
      // Sent from the callback of `giveAway`, not directly. The hero is remembered only if the
      // request was accepted for sending, so that the gains are counted from this point.
      if (this.guard.send(Msgh5new.CreateUPSTARReq(card.idCard, materials), tell)) this.wnd.RememberCard();
    });
  }
}

registerView('HeroStarPanel', HeroStarPanel, parts, 'HeroStarPanelSkin');
