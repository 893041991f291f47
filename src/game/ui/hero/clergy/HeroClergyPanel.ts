import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { NeedCost } from '#game/data/bases/NeedCost';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { s_card_clergy_item } from '#game/data/tables/s_card_clergy';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { GetEffectVal, s_effect } from '#game/data/tables/s_effect';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { showExtraStars } from '#game/ui/common/main/cards';
import { openRules } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { ChoiceMode } from '../choose/ChoiceMode';
import { showHeroCost } from '../choose/costSlot';
import { HERO_SLOTS } from '../choose/heroCosts';
import { showProgress } from '../common/helpers';
import { giveAway } from '../crystal/giveAway';
import { HeroPanel } from '../main/HeroPanel';
import { clergyLevelNeeded } from '../main/heroTabs';
import { clergyTotals, holdsItemsOf, isAsked, nextClergyOf } from './clergyRules';

const CHOOSE_HEROES = 550020940;
const RULES = 550020941;

const DECIMALS = 5;
/** The cost slot of each line. Line 0 is used when a level costs only items, lines 1 and 2 when it takes heroes too. */
const COST_OF_LINE = [4, 4, 5];

const parts = {
  curClergy: Label,
  nextClergy: Label,
  gClergyNext: Group,
  clergyMax: Group,
  btnClergy: Button,
  btnClergyRule: Button,

  gClergyAttr: each(Group, 0, 3),
  iconClergy: each(Image, 0, 3),
  clergyAttr: each(Label, 0, 3),
  clergyOldAttr: each(Label, 0, 3),
  clergyNewAttr: each(Label, 0, 3),

  gClergyStar: Group,
  nextClergyStar: Image,
  gClergyHurStar: Group,
  clergyHurStar: Label,

  gClergyCards: Group,
  gClergyCard: each(Group, 1, 3),
  clergyCard: each(Component, 1, 3),
  clergyCardNum: each(Label, 1, 3),
  clergyCardName: each(Label, 1, 3),
  clergyCardFlag: each(Image, 1, 3),

  gClergyCost: each(Group, 0, 2),
  clergyCostIcon: each(Image, 0, 2),
  clergyCost: each(Label, 0, 2),
  /** 0 is for a level that costs only items, 1 for one that takes heroes. */
  gClergyUp: each(Group, 0, 1),
  btnClergyUp: each(Button, 0, 1),
  flagClergyUp: each(Image, 0, 1),
};

/** The clergy tab: a hero's next title, what it adds and what it takes. */
export class HeroClergyPanel extends HeroPanel<typeof parts> {
  /** The ids of the chosen heroes, by the slot of their cost. */
  private mClergySel: Record<number, number[]> = {};
  /** The hero whom they were chosen for. */
  private idChosenFor = 0;
  private readonly guard = new RequestGuard(Evt.clergyLevelUpAnswered);

  private get next(): s_card_clergy_item | undefined {
    return nextClergyOf(this.mCard);
  }

  override get hasDot(): boolean {
    const { next, mCard: hero } = this;
    if (!next || !hero.CInfo || hero.CrystalLev < clergyLevelNeeded() || hero.u32Star < next.sk_card_star) return false;
    return holdsItemsOf(next) && this.unfilledSlots(next).every((slot) => this.hasSpareFor(next.GetNeedCost(slot)));
  }

  override OnCreate(): void {
    const { ui } = this;
    this.tap(ui.gClergyCard, (slot) => this.OnBtnClergyCard(slot));
    this.tap(ui.btnClergyUp, () => this.OnBtnClergyUp());
    this.tap(ui.btnClergy, () => getWnd('WndClergyPreview').Open(this.mCard.idCard));
    this.tap(ui.btnClergyRule, () => openRules(RULES));
  }

  override OnInit(): void {
    this.subscriptions.on(Observer, Evt.bagRecordChanged, this.PartUI_Costs);
  }

  OnUpdateUI(): void {
    const { idCard } = this.mCard;
    const areStillThere = Object.values(this.mClergySel).every((ids) => ids.every((id) => ZxCardMgr.Ins.GetCInfo(id)));
    if (idCard !== this.idChosenFor || !areStillThere) this.mClergySel = {};
    this.idChosenFor = idCard;
    this.PartUI_Clergy();
    this.PartUI_Costs();
  }

  /** Redraws, because heroes chosen here may have been spent on another tab. */
  override OnShowTab(): void {
    this.OnUpdateUI();
  }

  override OnHide(): void {
    super.OnHide();
    this.mClergySel = {};
  }

  SetClergySel(slot: number, ids: number[]): void {
    this.mClergySel[slot] = [...ids];
    this.PartUI_Costs();
  }

  private PartUI_Clergy(): void {
    const { ui, next, mCard: hero } = this;
    const hasStar = !!next && hero.u32Star >= next.sk_card_star;
    ui.curClergy.text = String(hero.u16ClergyLev);
    ui.nextClergy.text = String(hero.u16ClergyLev + 1);
    visible(ui.btnClergy, !!hero.CInfo);
    visible(ui.clergyMax, !next);
    visible(ui.gClergyNext, !!next);
    visible(ui.gClergyStar, !!next && !hasStar);
    visible(ui.gClergyUp[0], hasStar && !next.HasCard);
    for (const group of [ui.gClergyUp[1], ui.gClergyCards]) visible(group, hasStar && next.HasCard);

    const totals = clergyTotals(hero.idCardType, hero.u16ClergyLev);
    for (const [n, line] of ui.gClergyAttr.entries()) {
      const effect = next?.arrEft[n];
      visible(line, !!effect);
      if (!effect) continue;
      const total = totals.get(effect.eType) ?? 0;
      ui.iconClergy[n].source = s_effect.Ins.QueryIcon(effect.eType);
      ui.clergyAttr[n].text = s_effect.Ins.QueryDesc(effect.eType);
      ui.clergyOldAttr[n].text = GetEffectVal(effect.eType, total, '', DECIMALS) || '0';
      ui.clergyNewAttr[n].text = GetEffectVal(effect.eType, total + effect.val, '', DECIMALS) || '0';
    }
    if (!next || hasStar) return;
    ui.nextClergyStar.source = s_card_frame.Ins.Query(next.sk_card_star)?.sk_qua_img;
    showExtraStars(this, 'gClergyHurStar', 'clergyHurStar', next.sk_card_star);
  }

  private PartUI_Costs(): void {
    const { next } = this;
    if (next) {
      this.PartUI_ClergyCard(next);
      this.PartUI_ClergyUp(next);
    }
    this.wnd.PartUI_TabFlags();
  }

  private PartUI_ClergyCard(next: s_card_clergy_item): void {
    const { ui } = this;
    for (const slot of HERO_SLOTS) {
      const cost = next.GetNeedCost(slot);
      visible(ui.gClergyCard[slot], !!cost.type);
      if (!cost.type) continue;
      const chosen = this.mClergySel[slot]?.length ?? 0;
      const controls = {
        head: ui.clergyCard[slot],
        count: ui.clergyCardNum[slot],
        name: ui.clergyCardName[slot],
        dot: ui.clergyCardFlag[slot],
      };
      showHeroCost(controls, cost, { chosen, camp: this.mCard.camp, hasDot: chosen < cost.num && this.hasSpareFor(cost) });
    }
  }

  private PartUI_ClergyUp(next: s_card_clergy_item): void {
    const { ui } = this;
    for (const [n, slot] of COST_OF_LINE.entries()) {
      const cost = next.GetNeedCost(slot);
      visible(ui.gClergyCost[n], isAsked(cost));
      if (!isAsked(cost)) continue;
      ui.clergyCostIcon[n].source = IconInfoMgr.Ins.QueryItem(cost.type);
      showProgress(ui.clergyCost[n], amountHeld(cost.type), cost.num, (amount) => MainCommon.NumValFormate(amount, 2));
    }
    for (const dot of ui.flagClergyUp) dot.visible = !this.unfilledSlots(next).length && holdsItemsOf(next);
  }

  private unfilledSlots(next: s_card_clergy_item): number[] {
    return HERO_SLOTS.filter((slot) => (this.mClergySel[slot]?.length ?? 0) < next.GetNeedCost(slot).num);
  }

  private hasSpareFor({ type, star, num }: NeedCost): boolean {
    return ZxCardMgr.Ins.GetCardCounts(type, star, this.mCard.idCard) >= num;
  }

  private OnBtnClergyCard(slot: number): void {
    const cost = this.next?.GetNeedCost(slot);
    if (cost) getWnd('WndChoiceCard').Open(cost, this.mClergySel, slot, ChoiceMode.clergy, this.mCard.camp);
  }

  private OnBtnClergyUp(): void {
    const { next } = this;
    const { idCard } = this.mCard;
    if (!next || this.guard.busy || !this.CheckOwned()) return;
    if (this.unfilledSlots(next).length) {
      errorTip_strGet(CHOOSE_HEROES);
      return;
    }
    if (!holdsItemsOf(next, true)) return;
    this.wnd.RememberCard();
    const materials = HERO_SLOTS.flatMap((slot) => this.mClergySel[slot] ?? []);
    const tell = (ok: boolean) => ok && getWnd('WndClergyUpSuc').Open(idCard);
    giveAway(materials, () => {
      if (!this.guard.send(Msgh5new.CreateCardClergyUpLevReq(idCard, materials), tell)) return;
      // After a refusal the player chooses anew.
      this.mClergySel = {};
      this.PartUI_Costs();
    });
  }
}

registerView('HeroClergyPanel', HeroClergyPanel, parts, 'HeroClergyPanelSkin');
