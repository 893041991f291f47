/*
 * Draws the four talent slots of the shown hero, the button of his master set and the red dots of
 * the tab. Talents are read from `ZxTalentMgr` for each redraw and each tap, so the panel has no
 * state of its own to keep in step. `OnUpdateUI` redraws everything, while a changed flag redraws
 * the dots and passes them on to the window's tabs. A tap on a slot opens the worn talent,
 * explains the lock, or leads to learning one.
 */
import { strGet } from '#core/base/strings';
import { errorTip_str } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_card_talent_fetter } from '#game/data/tables/s_card_talent_fetter';
import { s_card_talent_quality } from '#game/data/tables/s_card_talent_quality';
import { FuncOpen, GetOpenDesc } from '#game/flag/check';
import { TalentFlag } from '#game/flag/rune/TalentFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { TalentPos2Getway } from '../talents/TalentPos2Getway';
import type { UserTalentInfo } from '../talents/UserTalentInfo';
import { ZxTalentMgr } from '../talents/ZxTalentMgr';
import { HeroPanel } from './HeroPanel';

/**
 * Text id for a slot that is open but empty.
 */
const TAP_TO_LEARN = 10000137;

/** Talents above this quality have a glow. */
const LAST_PLAIN_QUALITY = 3;

/**
 * Slots are numbered from 1, and the same number goes to `ZxTalentMgr`, `TalentFlag` and
 * `TalentPos2Getway`.
 */
const parts = {
  g_talent: each(Group, 1, 4),
  comp_talent: each(Component, 1, 4),
  img_talent_add: each(Image, 1, 4),
  img_talent_lock: each(Image, 1, 4),
  img_talent_farme: each(Image, 1, 4),
  g_lab_talent: each(Group, 1, 4),
  lab_talent: each(Label, 1, 4),
  talentEft: each(Group, 1, 4),
  talentFlag: each(Image, 1, 4),
  btnTalentList: Button,
  btnTalentShop: Button,
  flagTalentShop: Image,
  btnTalentMaster: Button,
};

/** The talent tab: a hero's four slots, and buttons for the catalogue, the shop and his master set. */
export class HeroTalentPanel extends HeroPanel<typeof parts> {
  /**
   * Covers the hero's talents only. A dot on the shop button does not light the tab.
   */
  override get hasDot(): boolean {
    return TalentFlag.Ins.GetCardFlag(this.mCard.idCard);
  }

  override OnCreate(): void {
    const { ui } = this;
    this.tap(ui.g_talent, (slot) => this.OnBtnTalent(slot));
    this.tap(ui.btnTalentList, () => getWnd('WndTalentList').Open());
    this.tap(ui.btnTalentShop, () => ZXGoFuncMgr.Ins.OnGoFunc(Func.talentShop));
    this.tap(ui.btnTalentMaster, () => this.OnBtnTalentMaster());
  }

  /**
   * A reset is followed here. Worn or raised talents arrive through the window, whose
   * `OnRetEquipSet` calls `OnUpdateUI`.
   */
  override OnInit(): void {
    for (const flag of [TalentFlag.Ins, ShopFlag.Ins]) this.subscriptions.onFlag(flag, this.OnFlagTalent);
    this.subscriptions.on(Observer, Evt.talentResetAnswered, this.OnUpdateUI);
  }

  OnUpdateUI(): void {
    this.PartUI_Talent();
    this.PartUI_TalentMaster();
    this.OnFlagTalent();
  }

  /** A locked slot shows what opens it only if the slot before it is open. */
  private PartUI_Talent(): void {
    const { ui, mCard: hero } = this;
    // False at the start, so a locked slot 1 has no label. If slot 1 is open and 2 and 3 are
    // locked, slot 2 tells what opens it and slot 3 shows just its lock.
    let followsUsable = false;
    for (const [slot, label] of ui.lab_talent.entries()) {
      const talent = ZxTalentMgr.Ins.GetTalentInfo(hero.idCard, slot);
      const { bOpen, desc } = GetOpenDesc(TalentPos2Getway(slot), hero);
      // A worn talent makes the slot usable even if its condition is not met, so the lock cannot
      // cover a talent.
      const isUsable = !!talent || bOpen;
      ui.comp_talent[slot].visible = !!talent;
      ui.img_talent_farme[slot].visible = !talent;
      ui.img_talent_add[slot].visible = !talent && bOpen;
      ui.img_talent_lock[slot].visible = !isUsable;
      ui.g_lab_talent[slot].visible = isUsable || followsUsable;
      // Must come before `showTalent`, which adds the glow. Otherwise the glow of the talent or
      // hero drawn before would remain.
      UIEffect.DelSeqAni(ui.talentEft[slot]);
      if (talent) this.showTalent(slot, talent);
      else label.text = bOpen ? strGet(TAP_TO_LEARN) : desc;
      followsUsable = isUsable;
    }
  }

  /**
   * The glow is numbered from the first quality above the plain ones: quality 4 gives
   * `ui_mfpzk01`, quality 5 `ui_mfpzk02`, and 3 or less gives none. The label stays empty if the
   * table has no row for the talent.
   */
  private showTalent(slot: number, { nType, u8Quality, u8Star, u16Lev }: UserTalentInfo): void {
    const { ui } = this;
    item.SetTalent(ui.comp_talent[slot], nType, u8Quality, u8Star, u16Lev);
    ui.lab_talent[slot].text = s_card_talent_quality.Ins.QueryItem(nType, u8Quality)?.sk_name ?? '';
    if (u8Quality > LAST_PLAIN_QUALITY)
      UIEffect.AddEffectFront(ui.talentEft[slot], tmpEft.get().SetEft(`ui_mfpzk0${u8Quality - LAST_PLAIN_QUALITY}`));
  }

  /**
   * Hidden if the hero's type has no master set or the first talent slot is not open. It is grey
   * until he has completed a set, but can still be tapped for a look at the first one.
   */
  private PartUI_TalentMaster(): void {
    const { ui, mCard: hero } = this;
    visible(
      ui.btnTalentMaster,
      s_card_talent_fetter.Ins.QueryArrMaster(hero.idCardType).length > 0 && FuncOpen(Func.talentSlot1, false, hero),
    );
    MainCommon.setComponentGray(ui.btnTalentMaster, !ZxTalentMgr.Ins.GetCurMaster(hero.idCard));
  }

  /**
   * The window is told last, because the flag that changed may also decide `hasDot`.
   */
  private OnFlagTalent(): void {
    for (const [slot, dot] of this.ui.talentFlag.entries()) dot.visible = TalentFlag.Ins.GetFlag(this.mCard.idCard, slot);
    this.ui.flagTalentShop.visible = ShopFlag.Ins.GetFlag(ShopType.talents);
    this.wnd.PartUI_TabFlags();
  }

  private OnBtnTalent(slot: number): void {
    const { mCard: hero } = this;
    const talent = ZxTalentMgr.Ins.GetTalentInfo(hero.idCard, slot);
    const { bOpen, desc } = GetOpenDesc(TalentPos2Getway(slot), hero);
    // Remembers the hero before a window opens in which his talents may change, so that
    // `PlayBattleChg` can show the difference.
    this.wnd.RememberCard();
    // The order matters: a worn talent opens even in a slot whose condition is not met, and a
    // locked slot explains itself in a preview too. Ownership is checked last, just before
    // learning.
    if (talent) getWnd('WndTipTalent').Open(talent.idTalent);
    else if (!bOpen) errorTip_str(desc);
    else if (this.CheckOwned()) getWnd('WndTalentLearn').Open(hero.idCard, slot);
  }

  /** Shows the master set that he has completed; if there is none, the first one for his type. */
  private OnBtnTalentMaster(): void {
    const { idCard, idCardType } = this.mCard;
    // The list has a first entry, since `PartUI_TalentMaster` hides the button when it is empty.
    const master = ZxTalentMgr.Ins.GetCurMaster(idCard) || s_card_talent_fetter.Ins.QueryArrMaster(idCardType)[0];
    getWnd('WndTalentMaster').Open(master, idCard);
  }
}

registerView('HeroTalentPanel', HeroTalentPanel, parts, 'HeroTalentPanelSkin');
