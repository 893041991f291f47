import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { NeedCost } from '#game/data/bases/NeedCost';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { IsTotem } from '#game/data/itemKinds';
import { s_skill } from '#game/data/tables/s_skill';
import { s_totem_rank, type s_totem_rank_item } from '#game/data/tables/s_totem_rank';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openRules, openSkillTip, openWaysTo } from '#game/ui/common/openTips';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { ChoiceMode } from '../choose/ChoiceMode';
import { showHeroCost, showItemCost } from '../choose/costSlot';
import { HERO_SLOTS, ITEM_SLOTS } from '../choose/heroCosts';
import { holdsItemsOf, isAsked } from '../clergy/clergyRules';
import { BagPanel } from '../common/BagPanel';
import { showProgress } from '../common/helpers';
import { giveAway } from '../crystal/giveAway';
import {
  canPayTotemLevel,
  hasCampDot,
  hasSpareHeroes,
  pageOfRank,
  SKILLS_A_PAGE,
  type TotemState,
  totemItemsOf,
  totemStateOf,
  totemValues,
} from './totemRules';
import { ZxTotemMgr } from './ZxTotemMgr';

const NO_SKILL_YET = 440000011;
const UNLOCKS_NEXT = 440000012;
const UNLOCKS_AT_RANK = 440000013;
const RANK = 440000014;
const LEVEL = 440000015;
const CHOOSE_HEROES = 440000042;
const SKILL_IN_REACH = 440000043;
const SKILL_UNLOCKED = 440000044;
const RANK_BRINGS_SKILL = 440000047;
const RANK_NEEDS_LEVEL = 440000048;
const RULES = 440000050;
/** Each page of skills has two pictures. Their names are texts, two for each page, beginning with this id. */
const FIRST_TREE = 440000020;

const RAISED = { scale: 1.5 };

const parts = {
  imgBg: Image,
  bg: Group,
  imgTotem: Image,
  lvup: Group,
  btnCamp: each(ToggleButton, 1, 6),
  flagCamp: each(Image, 1, 6),
  btnTips: Button,
  my_icon: each(Image, 0, 1),
  my_num: each(Label, 0, 1),
  btnAdd: each(Button, 0, 1),

  btnHero: ToggleButton,
  btnGod: ToggleButton,
  btnChgL: Button,
  btnChgR: Button,
  skillTree: each(Image, 0, 1),
  gSkill: each(Group, 0, 7),
  skill: each(Image, 0, 7),
  gLock: each(Group, 0, 7),
  skillDesc: each(Label, 0, 7),
  rect: each(Group, 0, 7),

  lbl_L: Label,
  lbl_R: Label,
  oldAttr: each(Label, 0, 2),
  newAttr: each(Label, 0, 2),
  arrow: each(Image, 0, 2),
  img_max: Image,
  gDesc: Group,
  desc: Label,

  gUp: Group,
  gCostLev: Group,
  costItem: Image,
  levCostNum: Label,
  btnUpLev: Button,
  flagBtnLev: Image,
  gCostRank: Group,
  gCost: each(Group, 1, 5),
  cost: each(Component, 1, 5),
  costNum: each(Label, 1, 5),
  costName: each(Label, 1, 5),
  flagCost: each(Image, 1, 5),
  btnUpRank: Button,
  flagBtnRank: Image,
};

/** The totem tab of the hero bag: the totem of one camp, its skills, and what its next level or rank costs. */
export class WndHerototem extends BagPanel<typeof parts> {
  private mCamp = 1;
  private mIsGod = false;
  private mPage = 1;
  /** The ids of the chosen heroes, by the slot of their cost. */
  private mMapCost: Record<number, number[]> = {};
  private readonly guard = new RequestGuard(Evt.totemLevelUpAnswered, Evt.totemRankUpAnswered);

  private get totem(): TotemState {
    return totemStateOf(this.mCamp);
  }

  OnSel(slot: number, ids: number[]): void {
    this.mMapCost[slot] = [...ids];
    this.PartUI_Cost();
  }

  override OnCreate(): void {
    const { ui } = this;
    this.tap(ui.btnCamp, (camp) => this.OnBtnCamp(camp));
    this.tap(ui.btnHero, () => this.turnTo(false, this.mIsGod ? 1 : this.mPage));
    this.tap(ui.btnGod, () => this.turnTo(true, this.mIsGod ? this.mPage : 1));
    this.tap(ui.btnChgL, () => this.turnTo(this.mIsGod, this.mPage - 1));
    this.tap(ui.btnChgR, () => this.turnTo(this.mIsGod, this.mPage + 1));
    this.tap(ui.gSkill, (slot) => this.OnBtnSkill(slot));
    this.tap(ui.btnAdd, (n) => openWaysTo(totemItemsOf(this.mCamp)[n]));
    for (const slot of HERO_SLOTS) this.tap(ui.gCost[slot], () => this.OnBtnCost(slot));
    this.tap(ui.btnUpLev, () => this.OnBtnUpLev());
    this.tap(ui.btnUpRank, () => this.OnBtnUpRank());
    this.tap(ui.btnTips, () => openRules(RULES));
  }

  protected OnInit(): void {
    const { camp, isGod, page } = ZxTotemMgr.Ins.GetPageCache();
    this.mIsGod = isGod;
    this.takeCamp(camp || 1);
    if (camp) [this.mIsGod, this.mPage] = [isGod, page];

    const { subscriptions } = this;
    subscriptions.on(Observer, Evt.totemsArrived, this.redrawUnlessWaiting);
    subscriptions.on(Observer, Evt.bagRecordChanged, this.OnItemChanged);
    subscriptions.on(Observer, Evt.cardAdded, this.PartUI_Cost);
  }

  protected OnUpdateUI(): void {
    this.PartUI_Camp();
    this.PartUI_Page();
    this.PartUI_Attr();
    this.PartUI_Cost();
  }

  /** Shows another camp. It opens on the page of the skill that the next rank unlocks; if there is none, of the present rank's skill. */
  private takeCamp(camp: number): void {
    this.mCamp = camp;
    this.mMapCost = {};
    this.mPage = 1;
    const { rank, rankUp } = this.totem;
    this.moveToSkillOf(rankUp?.sk_skill ? rankUp : s_totem_rank.Ins.QueryByRank(camp, rank));
  }

  /** Goes to the page that has the rank's skill, and returns the skill's slot there. */
  private moveToSkillOf(row: s_totem_rank_item | undefined): number | undefined {
    const place = pageOfRank(this.mCamp, row);
    if (place) [this.mIsGod, this.mPage] = [place.isGod, place.page];
    return place?.slot;
  }

  private pagesOf(isGod: boolean): number {
    return Math.ceil(s_totem_rank.Ins.QuerySkill(this.mCamp, isGod).length / SKILLS_A_PAGE);
  }

  private rankInSlot(slot: number): s_totem_rank_item | undefined {
    return s_totem_rank.Ins.QuerySkill(this.mCamp, this.mIsGod)[(this.mPage - 1) * SKILLS_A_PAGE + slot];
  }

  // ---- drawing

  private PartUI_Camp(): void {
    const { ui, mCamp: camp } = this;
    ui.imgBg.source = `yw124_${camp}_jpg`;
    selectOnly(ui.btnCamp, camp);
    UIEffect.DelSeqAni(ui.bg);
    UIEffect.AddEffectFront(ui.bg, tmpEft.get().SetEft(`ui_tute0${camp}`));
    for (const [n, itemType] of totemItemsOf(camp).entries()) {
      ui.my_icon[n].source = IconInfoMgr.Ins.QueryItem(itemType);
      ui.my_num[n].text = MainCommon.NumValFormate(amountHeld(itemType));
    }
  }

  private PartUI_Page(): void {
    const { ui, mIsGod: isGod, mPage: page } = this;
    // This is stored now because a relogin clears the page before it closes the window.
    ZxTotemMgr.Ins.SetPageCache(this.mCamp, isGod, page);
    ui.imgTotem.source = `ywbg633_${isGod ? 2 : 1}_${this.mCamp}_png`;
    ui.btnHero.selected = !isGod;
    ui.btnGod.selected = isGod;
    ui.btnChgL.visible = page > 1;
    ui.btnChgR.visible = page < this.pagesOf(isGod);
    const pagesBefore = page - 1 + (isGod ? this.pagesOf(false) : 0);
    for (const [half, image] of ui.skillTree.entries()) image.source = strGet(FIRST_TREE + 2 * pagesBefore + half);
    for (const [slot] of ui.skill.entries()) this.PartUI_Skill(slot);
  }

  private PartUI_Skill(slot: number): void {
    const { ui } = this;
    const { rank, rankUp } = this.totem;
    const row = this.rankInSlot(slot);
    const skill = row && s_skill.Ins.QueryItem(row.sk_skill);
    const isUnlocked = !!row && row.sk_rank_lev <= rank;
    ui.skill[slot].source = skill?.picture;
    MainCommon.setComponentGray(ui.skill[slot], !isUnlocked);
    ui.gLock[slot].visible = !isUnlocked;
    if (!row) ui.skillDesc[slot].text = strGet(NO_SKILL_YET);
    else if (isUnlocked) ui.skillDesc[slot].text = '';
    else ui.skillDesc[slot].text = row === rankUp ? strGet(UNLOCKS_NEXT) : strFormat(UNLOCKS_AT_RANK, row.sk_rank_lev);
  }

  private PartUI_Attr(): void {
    const { ui, mCamp: camp } = this;
    const { level, rank, nextRank, rankUp, levelUp } = this.totem;
    const canRise = !!(rankUp ?? levelUp);
    ui.lbl_L.text = rankUp ? strFormat(RANK, rank) : strFormat(LEVEL, level);
    ui.lbl_R.text = rankUp ? strFormat(RANK, rank + 1) : String(level + 1);
    visible(ui.gDesc, rankUp ? !!rankUp.sk_skill : !!nextRank);
    if (nextRank)
      ui.desc.text = rankUp ? strGet(RANK_BRINGS_SKILL) : strFormat(RANK_NEEDS_LEVEL, nextRank.sk_need_lev, nextRank.sk_rank_lev);

    const after = rankUp ? totemValues(camp, level, rank + 1) : totemValues(camp, level + 1, rank);
    for (const [n, value] of totemValues(camp, level, rank).entries()) {
      ui.oldAttr[n].text = String(value);
      ui.newAttr[n].text = String(after[n]);
    }
    for (const part of [ui.lbl_R, ...ui.newAttr, ...ui.arrow]) visible(part, canRise);
    visible(ui.img_max, !canRise);
  }

  private PartUI_Cost(): void {
    const { ui } = this;
    const { rankUp, levelUp } = this.totem;
    for (const [camp, dot] of ui.flagCamp.entries()) dot.visible = hasCampDot(camp);
    visible(ui.gUp, !!(rankUp ?? levelUp));
    visible(ui.gCostRank, !!rankUp);
    visible(ui.gCostLev, !rankUp);
    if (rankUp) {
      for (const [slot] of ui.gCost.entries()) this.PartUI_RankCost(slot, rankUp.GetNeedCost(slot));
      ui.flagBtnRank.visible = this.hasChosenAll(rankUp) && holdsItemsOf(rankUp);
    } else if (levelUp) {
      ui.costItem.source = IconInfoMgr.Ins.QueryItem(levelUp.sk_cost_item);
      showProgress(ui.levCostNum, amountHeld(levelUp.sk_cost_item), levelUp.sk_cost_num, (amount) => MainCommon.NumValFormate(amount, 2));
      ui.flagBtnLev.visible = canPayTotemLevel(levelUp);
    }
  }

  private PartUI_RankCost(slot: number, cost: NeedCost | undefined): void {
    const { ui, mCamp: camp } = this;
    visible(ui.gCost[slot], isAsked(cost));
    if (!isAsked(cost)) return;
    const controls = { head: ui.cost[slot], count: ui.costNum[slot], name: ui.costName[slot], dot: ui.flagCost[slot] };
    const isItem = ITEM_SLOTS.includes(slot);
    const have = isItem ? amountHeld(cost.type) : (this.mMapCost[slot]?.length ?? 0);
    if (isItem) showItemCost(controls, cost);
    else showHeroCost(controls, cost, { chosen: have, camp, hasDot: have < cost.num && hasSpareHeroes(cost, camp) });
    MainCommon.SetCommonTextColor(controls.count, have >= cost.num);
  }

  private hasChosenAll(row: s_totem_rank_item): boolean {
    return HERO_SLOTS.every((slot) => {
      const cost = row.GetNeedCost(slot);
      return !isAsked(cost) || (this.mMapCost[slot]?.length ?? 0) >= cost.num;
    });
  }

  // ---- taps

  private OnBtnCamp(camp: number): void {
    if (camp !== this.mCamp) this.takeCamp(camp);
    this.OnUpdateUI();
  }

  private turnTo(isGod: boolean, page: number): void {
    this.mIsGod = isGod;
    this.mPage = Math.max(1, Math.min(page, this.pagesOf(isGod)));
    this.PartUI_Page();
  }

  private OnBtnSkill(slot: number): void {
    const skill = this.rankInSlot(slot)?.sk_skill ?? 0;
    if (s_skill.Ins.QueryItem(skill)) openSkillTip(skill);
    else errorTip_strGet(NO_SKILL_YET);
  }

  private OnBtnCost(slot: number): void {
    const cost = this.totem.rankUp?.GetNeedCost(slot);
    if (isAsked(cost)) getWnd('WndChoiceCard').Open(cost, this.mMapCost, slot, ChoiceMode.totem, this.mCamp);
  }

  private OnBtnUpLev(): void {
    const { mCamp: camp } = this;
    if (this.guard.busy || !canPayTotemLevel(this.totem.levelUp, true)) return;
    this.guard.send(MsgT7VQ2.CreateTotemUpLevReq(camp, 1), (ok) => this.OnLevelAnswered(!!ok && camp === this.mCamp));
  }

  private OnBtnUpRank(): void {
    const { mCamp: camp } = this;
    const { rankUp } = this.totem;
    if (!rankUp || this.guard.busy) return;
    const heroes = HERO_SLOTS.flatMap((slot) => this.mMapCost[slot] ?? []);
    if (!this.hasChosenAll(rankUp)) errorTip_strGet(CHOOSE_HEROES);
    else if (holdsItemsOf(rankUp, true))
      giveAway(heroes, () => {
        const request = MsgT7VQ2.CreateTotemUpRankReq(camp, heroes);
        if (this.guard.send(request, (ok) => this.OnRankAnswered(!!ok && camp === this.mCamp))) this.forgetChoice();
      });
  }

  /** After a refusal the player chooses anew. */
  private forgetChoice(): void {
    this.mMapCost = {};
    this.PartUI_Cost();
  }

  // ---- answers; `hasRisen`: whether the totem that is shown has gained a level or a rank

  /** While a request waits for its answer nothing is redrawn, because the answer does that. */
  private redrawUnlessWaiting(): void {
    if (!this.guard.busy) this.OnUpdateUI();
  }

  private OnItemChanged({ data: itemType }: Heard<'bagRecordChanged'>): void {
    if (IsTotem(itemType)) this.redrawUnlessWaiting();
  }

  private OnLevelAnswered(hasRisen: boolean): void {
    if (!this.isShown) return;
    if (hasRisen) {
      playOnce(this.ui.lvup, 'ui_tt01', RAISED);
      if (this.moveToSkillOf(this.totem.rankUp) !== undefined) successTip_strGet(SKILL_IN_REACH);
    }
    this.OnUpdateUI();
  }

  private OnRankAnswered(hasRisen: boolean): void {
    if (!this.isShown) return;
    if (hasRisen) playOnce(this.ui.lvup, 'ui_tt03', RAISED);
    const slot = hasRisen ? this.moveToSkillOf(s_totem_rank.Ins.QueryByRank(this.mCamp, this.totem.rank)) : undefined;
    if (slot !== undefined) {
      playOnce(this.ui.rect[slot], 'ui_tt02');
      successTip_strGet(SKILL_UNLOCKED);
    }
    this.OnUpdateUI();
  }
}

registerView('WndHerototem', WndHerototem, parts, 'HerototemSkin');
