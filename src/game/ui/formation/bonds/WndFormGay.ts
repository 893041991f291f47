/*
 * Marks which bonds a line-up earns, from a copy of its card types taken in Open(). OnUpdateUI()
 * lets GetGayData() count the camps, then passes the results to separate parts for the camp bonds,
 * the wildcards and the god kings. The row of god king camps is worked out from the card types
 * themselves. A tap on one of those camps opens WndTipsGaySkill with the same line-up.
 */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { loopWhile } from '#game/ui/common/loopWhile';
import { setComponentGray } from '#game/ui/common/main/colours';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { type CardTypes, type GayData, GetGayData, godKingsOf } from './campBonds';
import { WndTipsGaySkill } from './WndTipsGaySkill';

/** The text ids for one to five god kings follow this one. */
const NO_GOD_KINGS = 10100500;
/**
 * Filled with the texts of the active bond's two labels.
 */
const BOND_ACTIVE = 10100506;
const NO_BOND = 10100507;

const ACTIVE = 0x4efd00;
const INACTIVE = 0x99978f;
const NOTHING = 0xffeeac;

/** The first letter of the part names that belong to the bonds 1 to 4. */
const BONDS = ['a', 'b', 'c', 'd'] as const;

const parts = {
  a_black: UIComponent,
  b_black: UIComponent,
  c_black: UIComponent,
  d_black: UIComponent,
  a_desc: each(Label, 1, 2),
  b_desc: each(Label, 1, 2),
  c_desc: each(Label, 1, 2),
  d_desc: each(Label, 1, 2),
  a_effect: UIComponent,
  b_effect: UIComponent,
  c_effect: UIComponent,
  d_effect: UIComponent,
  desc_camp: Label,
  /** Flashes if the line-up has heroes who count for any camp. */
  e_effect: UIComponent,
  /** The god kings, and the camps that they come from. */
  f_black: UIComponent,
  f_effect: UIComponent,
  f_desc: each(Label, 1, 5),
  desc_godKing: Label,
  gCamp: each(UIComponent, 1, 6),
  campBg: each(Image, 1, 6),
  imgCamp: each(Image, 1, 6),
  rectCamp: each(UIComponent, 1, 6),
};

function flash(holder: UIComponent, isActive: boolean): void {
  // The old animation goes first, so repeated updates do not pile up flashes and a bond that is
  // lost stops flashing.
  UIEffect.DelSeqAni(holder);
  if (isActive) playOnce(holder, 'ui_hbyf');
}

/** Explains the bonds, and marks those that a line-up earns. */
export class WndFormGay extends UIBase<typeof parts> {
  static get Ins(): WndFormGay {
    return singleton(this);
  }

  private cardTypes: CardTypes = {};

  Open(cardTypes: CardTypes): void {
    // A copy, so that later changes to the caller's line-up do not reach the open window.
    this.cardTypes = { ...cardTypes };
    UIMgr.Ins.OpenWindow(WND.WndFormGay);
  }

  GetGayData(cardTypes: CardTypes): GayData {
    // The bare name is the imported function, not this method, so the call does not recurse.
    return GetGayData(cardTypes);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.gCamp, (subCamp) => WndTipsGaySkill.Ins.Open(subCamp, this.cardTypes));
  }

  override OnUpdateUI(): void {
    const { gayOther, nLight, nGodKing } = GetGayData(this.cardTypes);
    this.PartUI_Bonds(gayOther);
    // God kings are among the wildcards, so they set off this flash as well as their own.
    flash(this.ui.e_effect, nLight > 0);
    this.PartUI_GodKings(nGodKing);
    this.PartUI_SubCamps();
  }

  ReloginClearData(): void {
    this.cardTypes = {};
  }

  private PartUI_Bonds(reached: number): void {
    const { ui } = this;
    // Bond 1 belongs to the letter a, bond 4 to d. With 0 nothing is found and all four bonds are
    // shown as inactive.
    const active = BONDS.find((_bond, i) => i + 1 === reached);
    for (const bond of BONDS) {
      visible(ui[`${bond}_black`], bond !== active);
      // Only the bond that is reached lights up; those with lower numbers stay in the inactive
      // colour.
      for (const label of ui[`${bond}_desc`]) label.textColor = bond === active ? ACTIVE : INACTIVE;
      flash(ui[`${bond}_effect`], bond === active);
    }
    // The description is put together from the labels' own texts, so those have to be in place
    // before this line runs.
    ui.desc_camp.text = active ? strFormat(BOND_ACTIVE, ...[...ui[`${active}_desc`]].map(({ text }) => text)) : strGet(NO_BOND);
    ui.desc_camp.textColor = active ? ACTIVE : NOTHING;
  }

  private PartUI_GodKings(count: number): void {
    const { ui } = this;
    // Three god kings give 10100503, and none gives 10100500 itself. The count must not exceed 5,
    // because 6 would already hit the id of BOND_ACTIVE.
    ui.desc_godKing.text = strGet(NO_GOD_KINGS + count);
    ui.desc_godKing.textColor = count ? ACTIVE : NOTHING;
    visible(ui.f_black, !count);
    flash(ui.f_effect, count > 0);
    // Unlike the camp bonds, these steps add up: with three god kings the labels 1 to 3 are all
    // active.
    for (const [step, label] of ui.f_desc.entries()) label.textColor = step <= count ? ACTIVE : INACTIVE;
  }

  private PartUI_SubCamps(): void {
    const { ui } = this;
    for (const [subCamp, ground] of ui.campBg.entries()) {
      // The set counts a god king who stands in the line-up twice only once.
      const count = new Set(godKingsOf(this.cardTypes, subCamp)).size;
      // The picture number joins the count less one and the camp: three god kings of camp 2 give
      // ywbg091_8_22_png. None and one share the same ground, and the greying below tells them
      // apart.
      ground.source = `ywbg091_8_${Math.max(count - 1, 0)}${subCamp}_png`;
      setComponentGray(ui.imgCamp[subCamp], !count);
      loopWhile(!!count, ui.rectCamp[subCamp], 'ui_swjn01', 'ui_swjn01');
    }
  }
}

registerWindow('WndFormGay', WndFormGay, parts, DIALOG);
