import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import type { NeedCost } from '#game/data/bases/NeedCost';
import { s_card } from '#game/data/tables/s_card';
import { s_card_star, type s_card_star_item } from '#game/data/tables/s_card_star';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { FuncOpen } from '#game/flag/check';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CardParam } from '#game/ui/common/CardParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { ChoiceMode } from '../choose/ChoiceMode';
import { showMaterial } from '../choose/costSlot';
import { chooseMaterials, type HeroSelection, heroesFor, ITEM_SLOTS } from '../choose/heroCosts';
import { showHeroModel, showHeroPlate } from '../common/heroPlate';
import { giveAway, isIdle } from '../crystal/giveAway';
import { STAT_PARTS, statsOf } from '../main/heroStats';
import { ownHeroes, PickList } from '../picking/PickList';
import {
  AUTO_COMPOSE_STAR,
  holdsItemsFor,
  mainCardFirst,
  ONE_KEY_STAR,
  type StarUpCandidate,
  starUpCandidates,
  takesCopies,
  triplesOf,
} from './starUpRules';
import { WndFusionTemple2_StarTbl } from './WndFusionTemple2_StarTbl';

const NOT_ENOUGH_OF = 500000588;
const MATERIAL_HEROES = 600000130;
const HAS_A_BETTER_ONE = 510000540;
const NOTHING_TO_FUSE = 22000058;

/** The VIP privilege that opens the automatic star-ups early. */
const AUTO_PRIVILEGE = 85;
/** Heroes above this star are expensive, so the player is asked before he raises a second one of the same type. */
const DEAR_STAR = 8;
/** Slot 0 holds the hero who is raised. */
const CARD_SLOTS = [0, 1, 2, 3];

const parts = {
  DataList: rows(WndFusionTemple2_StarTbl),
  card_lev: Label,
  card_hp: Label,
  card_atk: Label,
  card_def: Label,
  card_spe: Label,
  g_material: each(Group, 0, 5),
  material: each(Component, 0, 5),
  materialNum: each(Label, 0, 5),
  materialName: each(Label, 0, 5),
  materialFlag: each(Image, 0, 5),
  btnDetail: Button,
  btnMix: Button,
  flagBtnMix: Image,
  btnAutoUpStar: Button,
};

const isOpenOrPrivileged = (func: number): boolean => FuncOpen(func) || !!s_vip2.Ins.QueryVipNum(AUTO_PRIVILEGE);

/** The star-up tab of the fusion temple: a list of heroes who could gain a star, and the cost slots of the one in focus. */
export class FusionStarPanel extends ComponentEx<typeof parts> {
  private mCurShow?: StarUpCandidate;
  private mMapCost: HeroSelection = {};
  /** The slots that the player has filled himself. */
  private byHand: HeroSelection = {};
  private readonly mList = new PickList<StarUpCandidate>({ IsSel: (one) => one === this.mCurShow, OnSel: (one) => this.SetStarFocus(one) });
  private readonly guard = new RequestGuard(Evt.cardStarUpAnswered);

  /** The row of the star that the candidate in focus would reach. */
  private get next(): s_card_star_item | undefined {
    return this.mCurShow && s_card_star.Ins.QueryNext(this.mCurShow.cardtype, this.mCurShow.star);
  }

  override OnCreate(): void {
    const { ui } = this;
    for (const slot of CARD_SLOTS) this.tap(ui.g_material[slot], () => this.OnBtnMaterial(slot));
    this.tap(ui.btnMix, () => this.OnBtnMix());
    this.tap(ui.btnAutoUpStar, () => this.OnBtnAutoUpStar());
    this.tap(ui.btnDetail, () => this.mCurShow && getWnd('WndTips_HeroInfo').OpenParam(previewOf(this.mCurShow)));
  }

  Reset(): void {
    this.mCurShow = undefined;
    this.mMapCost = this.byHand = {};
    this.mList.clear();
  }

  /** The same hero stays in focus, unless the panel was reset. */
  OnUpdateUI(camp: number): void {
    const before = this.mCurShow;
    const candidates = starUpCandidates(ownHeroes(), camp);
    this.mList.show(this.ui.DataList, candidates, undefined, !before);
    visible(this.ui.btnAutoUpStar, isOpenOrPrivileged(Func.autoStarUp));
    const same = candidates.find(({ cardtype, star }) => cardtype === before?.cardtype && star === before.star);
    this.SetStarFocus(same ?? candidates[0], !!same);
  }

  OnItemChanged(): void {
    this.mList.redraw();
    this.StarUI_Num();
  }

  /** Draws the cost slots with their counts and red dots. */
  StarUI_Num(): void {
    const { ui, next, mMapCost: selection } = this;
    const camp = s_card.Ins.QueryCamp(next?.sk_card_type ?? 0);
    for (const slot of [...CARD_SLOTS, ...ITEM_SLOTS]) showMaterial(ui, slot, this.costOf(slot), selection, camp);
    visible(ui.flagBtnMix, this.CheckMixable());
  }

  CheckMixable(tip = false): boolean {
    const { next } = this;
    if (!next) return false;
    if (CARD_SLOTS.every((slot) => (this.mMapCost[slot]?.length ?? 0) >= next.GetNeedCost(slot).num)) return holdsItemsFor(next, tip);
    if (tip) errorTip_strFormat(NOT_ENOUGH_OF, strGet(MATERIAL_HEROES));
    return false;
  }

  private SetStarFocus(candidate: StarUpCandidate | undefined, isSame = false): void {
    this.mCurShow = candidate;
    if (!isSame) this.byHand = {};
    this.mList.redraw();
    if (candidate) this.StarUI_Preview(previewOf(candidate));
    this.AutoInject();
    this.StarUI_Num();
  }

  private StarUI_Preview(hero: CardParam): void {
    showHeroPlate(this, hero);
    showHeroModel(this, hero);
    this.ui.card_lev.text = String(hero.u8Lev);
    for (const [i, value] of statsOf(hero).entries()) this.ui[`card_${STAT_PARTS[i]}`].text = MainCommon.AttrFormate(value);
  }

  private costOf(slot: number): NeedCost | undefined {
    const shown = this.mCurShow;
    return slot ? this.next?.GetNeedCost(slot) : shown && { type: shown.cardtype, star: shown.star, num: 1 };
  }

  private AutoInject(): void {
    const { next, byHand } = this;
    const own = this.costOf(0);
    const fitting = own ? heroesFor(own).sort(mainCardFirst) : [];
    const main = fitting.find((card) => byHand[0]?.includes(card)) ?? fitting[0];
    this.mMapCost = next ? chooseMaterials(next, main, byHand) : {};
  }

  private OnBtnMaterial(slot: number): void {
    const cost = this.costOf(slot);
    const shown = this.mCurShow;
    if (!cost || !shown) return;
    const ids = Object.fromEntries(Object.entries(this.mMapCost).map(([n, cards]) => [n, cards.map(({ idCard }) => idCard)]));
    getWnd('WndChoiceCard').Open(cost, ids, slot, ChoiceMode.starUp, s_card.Ins.QueryCamp(shown.cardtype), (chosen) => {
      this.mMapCost[slot] = this.byHand[slot] = chosen;
      this.StarUI_Num();
    });
  }

  private OnBtnMix(): void {
    if (!this.guard.busy && this.CheckMixable(true)) this.StarUp(CARD_SLOTS.map((slot) => this.mMapCost[slot] ?? []));
  }

  private StarUp([[main], ...materials]: CardInfo[][]): void {
    const better = main.u32Star === DEAR_STAR && CheckSSSR(main.idCardType);
    const send = () => this.CreateUpStarReq(main, materials.flat());
    if (better) askThen(strFormat(HAS_A_BETTER_ONE, item.GetName(better.idCardType)), send);
    else send();
  }

  private CreateUpStarReq(main: CardInfo, materials: readonly CardInfo[]): void {
    const before = new CardParam().SetCInfo(main);
    const ids = materials.map(({ idCard }) => idCard);
    const tell = (ok: boolean) => {
      if (!ok) return;
      this.byHand = {};
      getWnd('WndFusionTemple2').OnUpdateUI();
      getWnd('WndStarUpSucce').OpenWindow(before, new CardParam().SetCInfo(main));
    };
    giveAway(ids, () => this.guard.send(Msgh5new.CreateUPSTARReq(main.idCard, ids), tell));
  }

  /** Heroes of few stars are fused first; the next tap offers the one-key star-up. */
  private OnBtnAutoUpStar(): void {
    const { mArrAuto, mArrOneKey } = SetOneKeyOrAutoData();
    this.ui.btnAutoUpStar.enabled = !mArrAuto.length && !mArrOneKey.length;
    if (mArrAuto.length) getWnd('WndAutoComposeGet').Open(mArrAuto);
    else if (mArrOneKey.length) getWnd('WndRecGet3').Open(mArrOneKey);
    else errorTip_strGet(NOTHING_TO_FUSE);
  }
}

const previewOf = ({ cardtype, star }: StarUpCandidate): CardParam => new CardParam().SetType(cardtype).SetAttr(0, star + 1, true);

/** A hero of this type who is above `DEAR_STAR`. */
const CheckSSSR = (cardType: number): CardInfo | undefined => ZxCardMgr.Ins.QueryType(cardType).find(({ u32Star }) => u32Star > DEAR_STAR);

function risesByCopies({ idCardType, u32Star }: CardInfo): boolean {
  const next = s_card_star.Ins.QueryNext(idCardType, u32Star);
  return !!next && takesCopies(next);
}

/** Finds groups of three idle heroes: of one type for the one-key star-up, of one camp for the automatic one. */
function SetOneKeyOrAutoData(): { mArrOneKey: number[]; mArrAuto: CardInfo[][] } {
  const idle = ownHeroes().filter(isIdle);
  return {
    mArrOneKey: triplesOf(idle.filter(risesByCopies), ONE_KEY_STAR, (card) => card.idCardType).map(([card]) => card.idCardType),
    mArrAuto: isOpenOrPrivileged(Func.autoCompose) ? triplesOf(idle, AUTO_COMPOSE_STAR, (card) => card.camp) : [],
  };
}

registerView('FusionStarPanel', FusionStarPanel, parts, 'FusionStarPanelSkin');
