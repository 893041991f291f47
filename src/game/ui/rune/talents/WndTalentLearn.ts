/*
 * Lets the player pick a free talent for one slot of a hero and puts it on, replacing the one worn
 * there if need be. `Open` stores hero and slot, `OnInit` fills the list and chooses its first
 * talent, and `OnUpdateUI` draws the details of the choice. The rows read and change that choice
 * through `IsSel` and `SetSel`. After `OnBtnLearn` the answers are counted down in `answersDue`,
 * and the last one decides whether the window closes.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_card_talent_lev } from '#game/data/tables/s_card_talent_lev';
import { s_card_talent_quality } from '#game/data/tables/s_card_talent_quality';
import { s_config } from '#game/data/tables/s_config';
import { GetEffectStr } from '#game/data/tables/s_effect';
import type { Heard } from '#game/msg/EventData';
import { RequestGuard } from '#game/msg/RequestGuard';
import { tellRefusal } from '#game/msg/refusals';
import { item } from '#game/ui/common/item';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { WndMakeWishes } from '../vows/WndMakeWishes';
import {
  BASIC_VALUES,
  checkGuild,
  ownTalents,
  positionOf,
  redrawRows,
  takeOff,
  talentName,
  talentSkill,
  valueWithBonus,
} from './talentViews';
import { WndTalentLearnTbl } from './WndTalentLearnTbl';

const LEARNED = 10000144;

const parts = {
  list: rows(WndTalentLearnTbl),
  g_talent: Group,
  comp_talent: Component,
  talent_name: Label,
  talent_desc: Label,
  lbl_attr: Label,
  g_cost: Group,
  btnLearn: Button,
  g_none: Group,
  g_go: Group,
  btnGo: Button,
};

/** The free talents that fit a slot of a hero. */
export class WndTalentLearn extends UIBase<typeof parts> {
  static get Ins(): WndTalentLearn {
    return singleton(this);
  }

  private mCardID = 0;
  private mSlot = 0;
  private mSel?: UserTalentInfo;
  /**
   * How many answers are still to come to what was asked since this opening. A replacement sends two requests, and only the second answer
   * says whether it has succeeded.
   */
  private answersDue = 0;
  private readonly guard = new RequestGuard(Evt.talentPutOnAnswered, Evt.talentTakenOffAnswered);

  /**
   * A hero id of 0 means no hero, and the window is not opened.
   */
  Open(idCard: number, slot: number): void {
    if (!idCard) return;
    this.mCardID = idCard;
    this.mSlot = slot;
    this.mSel = undefined;
    UIMgr.Ins.OpenWindow(WND.WndTalentLearn);
  }

  /**
   * Compares ids, so two objects for the same talent count as one. With nothing chosen the result
   * is false.
   */
  IsSel(talent: UserTalentInfo): boolean {
    return talent.idTalent === this.mSel?.idTalent;
  }

  /**
   * The rows are redrawn to move the mark, and `OnUpdateUI` then draws the details of the new
   * choice. The list is not filled again, so its order stays.
   */
  SetSel(talent: UserTalentInfo): void {
    if (this.IsSel(talent)) return;
    this.mSel = talent;
    redrawRows(this.ui.list);
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnLearn, () => this.OnBtnLearn());
    this.tap(this.ui.btnGo, () => this.OnBtnGo());
  }

  /**
   * `PartUI_List` sets `mSel`, without which `OnUpdateUI` has nothing to draw. Setting
   * `answersDue` to 0 makes answers to requests of an earlier opening count as foreign to this
   * one.
   */
  override OnInit(): void {
    this.PartUI_List();
    this.answersDue = 0;
    this.AddObserver(Evt.talentPutOnAnswered, this.OnAnswer);
  }

  override OnUpdateUI(): void {
    // The details keep their old content here, but `PartUI_List` has hidden their group if there
    // is no talent to choose.
    if (!this.mSel) return;
    const { ui } = this;
    const { nType, u8Quality, lev, u8Star } = this.mSel;
    const row = s_card_talent_lev.Ins.QueryByLev(u8Quality, lev, u8Star);
    item.SetTalent(ui.comp_talent, nType, u8Quality);
    ui.talent_name.text = talentName(nType, u8Quality);
    ui.talent_desc.text = talentSkill(nType, u8Quality)?.sk_real_desc ?? '';
    // A talent without a row for its quality, level and star shows no attributes, rather than
    // those of the talent drawn before.
    visible(ui.lbl_attr, !!row);
    if (row) ui.lbl_attr.text = BASIC_VALUES.map(({ effect, key }) => GetEffectStr(effect, valueWithBonus(row, key), '+')).join(' ');
  }

  override OnHideWindow(): void {
    this.mCardID = this.mSlot = 0;
    this.mSel = undefined;
  }

  /**
   * The position comes from the config by slot: slot 2 reads `CARD_TALENT_SLOT_TYPE2`. The list is
   * sorted with the best first, so `talents[0]` is the best choice, or undefined if there is none.
   * Then the groups for the empty case replace the details and the learn button's group.
   */
  private PartUI_List(): void {
    const { ui } = this;
    const talents = talentsForPosition(s_config.Ins.QueryVal(`CARD_TALENT_SLOT_TYPE${this.mSlot}`));
    this.mSel = talents[0];
    fillList(ui.list, talents);
    MoveListFocus(ui.list, 0, 0);
    for (const group of [ui.g_none, ui.g_go]) visible(group, !talents.length);
    for (const group of [ui.g_talent, ui.g_cost]) visible(group, talents.length > 0);
  }

  private OnBtnLearn(): void {
    const { mCardID, mSlot, mSel: talent, guard } = this;
    const worn = ZxTalentMgr.Ins.GetTalentInfo(mCardID, mSlot);
    if (guard.busy || (worn && !takeOff(worn, guard)) || !talent || talent.idOwner) return;
    // `OnAnswer` counts this down: 1 for an empty slot, 2 if a worn talent has to come off first.
    this.answersDue = worn ? 2 : 1;
    // For a replacement `takeOff` has already been given the guard, so it is passed on here only
    // for an empty slot.
    ZxTalentMgr.Ins.MsgTalentSet(mCardID, talent.idTalent, mSlot, true, worn ? undefined : guard);
  }

  private OnAnswer({ data: ok }: Heard<'talentPutOnAnswered'>): void {
    if (!this.answersDue) {
      // A talent that was asked for before this opening has left the list.
      this.PartUI_List();
      // Filling the list has chosen its first talent anew, so the details must follow.
      this.OnUpdateUI();
      return;
    }
    // In a replacement the first answer lowers 2 to 1 and ends here, and the second lowers 1 to 0
    // and goes on. For an empty slot the first answer already does.
    if (--this.answersDue) return;
    if (ok) {
      errorTip_strGet(LEARNED);
      this.SimpleClose();
    } else tellRefusal();
  }

  private OnBtnGo(): void {
    if (!checkGuild()) return;
    WndMakeWishes.Ins.Open();
    this.SimpleClose();
  }
}

/** The free talents for a position, the best first. */
function talentsForPosition(pos: number): UserTalentInfo[] {
  // A talent type without a row counts as team level 0 and sorts behind those of the same quality
  // that have a level.
  const teamLevel = ({ nType }: UserTalentInfo) => s_card_talent.Ins.Query(nType)?.sk_team_lev ?? 0;
  // `filter` makes a new array, so sorting in place leaves the result of `ownTalents` as it was.
  // Each later criterion matters only if the earlier ones give 0. All run from high to low except
  // the last: with equal quality, team level, star and level, type 12 comes before type 15.
  return ownTalents()
    .filter((one) => !one.idOwner && positionOf(one) === pos && s_card_talent_quality.Ins.QueryItem(one.nType, one.u8Quality))
    .sort((a, b) => b.ShowQua - a.ShowQua || teamLevel(b) - teamLevel(a) || b.u8Star - a.u8Star || b.lev - a.lev || a.nType - b.nType);
}

registerWindow('WndTalentLearn', WndTalentLearn, parts, DIALOG);
