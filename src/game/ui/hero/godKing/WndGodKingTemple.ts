import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { GodKingCamps } from '#game/data/bases/GodKingCamps';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_card } from '#game/data/tables/s_card';
import { s_godking } from '#game/data/tables/s_godking';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CardParam } from '#game/ui/common/CardParam';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { WndTips_HeroInfo } from '#game/ui/hub/tips/WndTips_HeroInfo';
import { ServerBattleMgr } from '#game/ui/pvp/serverBattle/ServerBattleMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { FormationLeave } from '../choose/FormationLeave';
import { CampBar } from '../common/CampBar';
import { GOD_KINGS, showHeroModel } from '../common/heroPlate';
import { giveAway } from '../crystal/giveAway';
import { HeroInfo } from '../list/HeroInfo';
import { ownHeroes, PickList } from '../picking/PickList';
import {
  composeRowOf,
  fightsForPlayer,
  GODKING_EMPTY_ITEM,
  GODKING_MATERIAL_NUM,
  GODKING_MATERIAL_STAR,
  godKingsOf,
  MIXED_TAB,
} from './godKingRules';
import { openSpecialSkill, showSpecialSkill, specialSkillParts } from './specialSkill';
import { WndGodKingTemple_tbl } from './WndGodKingTemple_tbl';

const ANY_MATERIAL = 320000501;
const CHANCE = 320000502;
const TOO_FEW_MATERIALS = 320000503;
const NO_TARGET = 320000504;
const ENOUGH_CHOSEN = 320000505;
const IN_SERVER_BATTLE = 320000641;
const CAMPS_DIFFER = 440000106;
const STILL_LOCKED = 320000506;
/** The text with the rules of each tab. */
const RULES: Readonly<Record<number, number>> = { 1: 320000500, 2: 440000132, 3: 440000133 };
const PHANTOMS: Readonly<Record<number, number | undefined>> = { 2: 440000654, 3: 440000655 };

const POSITIONS = [0, 1];

const parts = {
  ...specialSkillParts,
  btnTab: each(ToggleButton, 1, 3),
  btnCamp: each(ToggleButton, 0, 6),
  btnRule: Button,
  phantom: Label,
  DataList: rows(WndGodKingTemple_tbl),
  noCard: Group,
  noTarget: Group,
  gCard: each(Group, 0, 1),
  card: each(Component, 0, 1),
  num: each(Label, 0, 1),
  cardName: each(Label, 0, 1),
  gRole: each(Group, 0, 1),
  camp: each(Image, 0, 1),
  campBg: each(Image, 0, 1),
  gTarget: each(Group, 0, 1),
  gAdd: each(Group, 0, 1),
  roleName: each(Label, 0, 1),
  role: each(UIMapRole, 0, 1),
  shadow_eff: each(Group, 0, 1),
  rate: each(Label, 0, 1),
  btnDtl: each(Button, 0, 1),
  btnChg: each(Button, 0, 1),
  btnAdd: each(Button, 0, 1),
  gCost: Group,
  costItem: Image,
  costNum: Label,
  btnYes: Button,
};

/** The god-king temple: two heroes of thirteen stars become a god king of one of their camps. */
export class WndGodKingTemple extends UIBase<typeof parts> {
  static get Ins(): WndGodKingTemple {
    return singleton(this);
  }

  private mTab = MIXED_TAB;
  /** The chosen material, in the order in which it was chosen. */
  private mMaterial: CardInfo[] = [];
  /** Card types, by position. */
  private mTargets: number[] = [];
  private mGodKing?: GodKingCamps;
  private readonly mList = new PickList<CardInfo>({ IsSel: (card) => this.IsSel(card.idCard), OnSel: (card) => this.OnTapHero(card) });
  private readonly camps = new CampBar([0, 1, 2, 3, 4, 5, 6], (hasChanged) => this.OnBtnCamp(hasChanged));
  private readonly leave = new FormationLeave();
  private readonly guard = new RequestGuard(Evt.godKingComposeAnswered);

  /** Both god kings come from one camp then, so only one target is chosen. */
  get IsSameCamp(): boolean {
    return !!this.mGodKing && this.mGodKing.sk_camp1 === this.mGodKing.sk_camp2;
  }

  /** Opens the temple at this tab. Until the temple is unlocked, the window about its unlocking opens instead. */
  Open(tab = MIXED_TAB): void {
    if (!s_achieve.Ins.AchieveTypeIsDone(AchieveType.godKingUnlock)) getWnd('WndGodKingTempleUnlock').Open();
    else if (FuncOpen(Func.godKingTemple)) {
      this.mTab = tab;
      UIMgr.Ins.OpenWindow(WND.WndGodKingTemple);
    }
  }

  /** A card type of 0 clears the position. */
  SetTarget(position: number, cardType: number): void {
    this.mTargets[position] = cardType;
    this.PartUI_Role(position);
    this.PartUI_Phantom();
  }

  IsSel(idCard: number): boolean {
    return this.mMaterial.some((card) => card.idCard === idCard);
  }

  OnSel(idCard: number): void {
    const card = ZxCardMgr.Ins.GetCInfo(idCard);
    if (!card) return;
    const refusal = this.refusalOf(card);
    if (this.IsSel(idCard)) this.setMaterials(this.mMaterial.filter((other) => other !== card));
    else if (refusal) errorTip_strGet(refusal);
    else this.setMaterials([...this.mMaterial, card]);
    this.mList.redraw();
  }

  /** Chooses a hero once he has left his formations. */
  SetTmpCard(idCard: number): void {
    this.leave.ask(idCard, () => this.OnSel(idCard));
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnCamp, (n) => this.camps.choose(n));
    this.tap(ui.gCard, (slot) => this.mMaterial[slot] && this.OnSel(this.mMaterial[slot].idCard));
    this.tap(ui.btnDtl, (position) =>
      WndTips_HeroInfo.Ins.OpenParam(new CardParam().SetType(this.mTargets[position]).SetAttr(0, GODKING_MATERIAL_STAR, true)),
    );
    for (const buttons of [ui.btnChg, ui.btnAdd]) this.tap(buttons, (position) => this.OnBtnChg(position));
    this.tap(ui.gSkill, () => openSpecialSkill(this.mTargets[0]));
    this.tap(ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES[this.mTab]));
    this.tap(ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    OpenNewFlag.Ins.SetFlag(Func.godKingTemple);
    this.AddObserver(Evt.bagRecordChanged, this.PartUI_Cost);
  }

  override OnUpdateUI(): void {
    this.PartUI_Tab();
    this.camps.show(this.ui.btnCamp);
    this.PartUI_List();
    if (this.mMaterial.every(({ idCard }) => ZxCardMgr.Ins.GetCInfo(idCard))) this.PartUI_Card();
    else this.setMaterials([]);
  }

  override OnHideWindow(): void {
    this.leave.cancel();
    this.camps.index = 0;
    this.setMaterials([]);
    this.mList.clear();
  }

  ReloginClearData(): void {
    this.mTab = MIXED_TAB;
  }

  /** New materials lead to other god kings, so the targets are forgotten. If only one is possible at the first position, it is set. */
  private setMaterials(materials: CardInfo[]): void {
    const [first, second] = materials;
    this.mMaterial = materials;
    this.mGodKing = second && composeRowOf(this.mTab, first.camp, second.camp);
    const choices = this.mGodKing ? godKingsOf(this.mTab, this.mGodKing.GetCamp(0)) : [];
    this.mTargets = choices.length === 1 ? choices : [];
    this.PartUI_Card();
  }

  private PartUI_Tab(): void {
    selectOnly(this.ui.btnTab, this.mTab);
    this.setCurState(`p${this.mTab}`);
  }

  private PartUI_Phantom(): void {
    const text = PHANTOMS[this.mTab];
    visible(this.ui.phantom, !!text && !this.mTargets[0]);
    if (text) this.ui.phantom.text = strGet(text);
  }

  private PartUI_List(): void {
    const offered = ownHeroes().filter(
      ({ u32Star, camp }) => u32Star === GODKING_MATERIAL_STAR && camp !== GOD_KINGS && this.camps.passes(camp),
    );
    offered.sort((a, b) => Number(fightsForPlayer(a)) - Number(fightsForPlayer(b)) || a.u8Lev - b.u8Lev || a.camp - b.camp);
    this.mList.show(this.ui.DataList, offered, this.ui.noCard);
  }

  private PartUI_Card(): void {
    visible(this.ui.noTarget, !this.mGodKing);
    for (const n of POSITIONS) {
      this.UI_Card(n);
      this.PartUI_Role(n);
    }
    this.PartUI_Phantom();
    this.PartUI_Cost();
  }

  private UI_Card(slot: number): void {
    const { ui } = this;
    const card = this.mMaterial[slot];
    const shown = tmpItemParam.get();
    if (card) shown.SetCardInfo(card);
    else shown.SetItemType(GODKING_EMPTY_ITEM).SetQua(ZX_GLOBAL.Star2Qua(GODKING_MATERIAL_STAR));
    item.SetParam(ui.card[slot], shown.SetTipNone());
    ui.cardName[slot].text = card ? item.GetName(card.idCardType) : strGet(ANY_MATERIAL);
    visible(ui.num[slot], !card);
  }

  private PartUI_Role(position: number): void {
    const { ui, mGodKing: row } = this;
    const target = s_card.Ins.Query(this.mTargets[position] ?? 0);
    if (!position) showSpecialSkill(ui, target?.sk_id ?? 0);
    visible(ui.gRole[position], !!row && !(position && this.IsSameCamp));
    visible(ui.gTarget[position], !!target);
    visible(ui.gAdd[position], !target);
    UIEffect.DelModel(ui.role[position]);
    UIEffect.DelSeqAni(ui.shadow_eff[position]);
    if (!row) return;
    const camp = row.GetCamp(position);
    ui.camp[position].source = `ywbg091_8_${camp}_png`;
    ui.campBg[position].source = `ywtybg021_${camp}_png`;
    if (!target) return;
    item.SetTypeName(ui.roleName[position], target.sk_id);
    showHeroModel(this.curSkin, HeroInfo.preview(target.sk_id, target.sk_star), {
      figure: `role${position}`,
      shadow: `shadow_eff${position}`,
    });
    ui.rate[position].text = strFormat(CHANCE, Math.floor(row.GetRate(camp) / 100));
  }

  private PartUI_Cost(): void {
    const { ui, mGodKing: row } = this;
    visible(ui.gCost, !!row?.sk_cost_item);
    if (!row?.sk_cost_item) return;
    ui.costItem.source = IconInfoMgr.Ins.QueryItem(row.sk_cost_item);
    item.SetCost(ui.costNum, row.sk_cost_item, row.sk_cost_num);
  }

  /** A hero who cannot be chosen stays in his formations. The question about these comes after the notice, which it would replace. */
  private OnTapHero(card: CardInfo): void {
    const { idCard } = card;
    const entry = ServerBattleMgr.Ins.GetSelfInfo();
    const take = () => this.SetTmpCard(idCard);
    if (this.IsSel(idCard) || this.refusalOf(card)) this.OnSel(idCard);
    else if (entry.nSvrID && entry.allCard.has(idCard))
      tmpConfirmInfo.get().SetBtnNum(1).SetContent(strGet(IN_SERVER_BATTLE)).SetCbFunc(take).OpenWnd();
    else take();
  }

  private OnBtnTab(tab: number): void {
    if (tab === this.mTab) {
      this.PartUI_Tab();
      return;
    }
    this.leave.cancel();
    this.camps.index = 0;
    this.mTab = tab;
    this.startAnew();
  }

  /** The text that tells why a hero cannot join those who are chosen; 0 if he can. */
  private refusalOf({ camp }: CardInfo): number {
    const [first] = this.mMaterial;
    if (this.mMaterial.length >= GODKING_MATERIAL_NUM) return ENOUGH_CHOSEN;
    return this.mTab !== MIXED_TAB && first && first.camp !== camp ? CAMPS_DIFFER : 0;
  }

  private startAnew(): void {
    this.setMaterials([]);
    this.OnUpdateUI();
  }

  private OnBtnCamp(hasChanged: boolean): void {
    if (hasChanged) this.startAnew();
    else this.camps.show(this.ui.btnCamp);
  }

  private OnBtnChg(position: number): void {
    if (this.mGodKing) getWnd('WndGodKingTempleChoice').Open(this.mTab, this.mGodKing.GetCamp(position), position, this.mTargets[position]);
  }

  private OnBtnYes(): void {
    const { mGodKing: row, mMaterial: materials } = this;
    const targets = [this.mTargets[0], this.mTargets[this.IsSameCamp ? 0 : 1]];
    // The only possible god king is set by itself, even if he is locked.
    const locked = targets.map((type) => s_godking.Ins.QueryCard(type)).find((godKing) => godKing?.LockDesc);
    if (materials.length < GODKING_MATERIAL_NUM) errorTip_strGet(TOO_FEW_MATERIALS);
    else if (!row || !targets.every(Boolean)) errorTip_strGet(NO_TARGET);
    else if (locked) errorTip_strFormat(STILL_LOCKED, item.GetName(locked.sk_id), locked.LockDesc);
    else if (MainCommon.CheckItemNum(row.sk_cost_item, row.sk_cost_num, true)) {
      // The server expects each material at the position of the god king of the same camp.
      const ids = materials.map(({ idCard }) => idCard);
      if (materials[0].camp !== s_card.Ins.Query(targets[0])?.sk_sub_camp) ids.reverse();
      const redraw = (ok: boolean) => ok && this.curSkin && this.OnUpdateUI();
      giveAway(ids, () => this.guard.send(Msgh5new.CreateUserComposeGodKingReq(targets, ids), redraw));
    }
  }
}

registerWindow('WndGodKingTemple', WndGodKingTemple, parts);
registerEntrance(Func.godKingTemple, { inCity: true, open: () => WndGodKingTemple.Ins.Open() });
registerEntrance(Func.godKingTempleTab2, { inCity: true, open: () => WndGodKingTemple.Ins.Open(2) });
