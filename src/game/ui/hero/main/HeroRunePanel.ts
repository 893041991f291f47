/*
 * Draws the two rune slots of the shown hero and the button for his rune master level. A redraw
 * starts in `OnUpdateUI`, which runs when a rune has changed and also on a change of tab, because
 * the window draws this panel together with its tabs. `ZXRuneMgr` supplies the runes and the panel
 * keeps none of them, so a tap looks the rune up again. A change of `RuneFlag` redraws just the
 * red dots.
 */
import { Observer } from '#core/host/Observer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_rune_gay_attr } from '#game/data/tables/s_rune_gay_attr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetOpenDesc } from '#game/flag/check';
import { RuneFlag } from '#game/flag/rune/RuneFlag';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openWaysTo } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { RUNE_MULTICOLOUR } from '#game/ui/rune/runes/RuneInfo';
import { RUNE_SLOTS } from '#game/ui/rune/runes/runeRules';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { HeroPanel } from './HeroPanel';
import { HeroTab } from './heroTabs';

const parts = {
  g_rune: each(Group, 1, 2),
  Rune: each(Component, 1, 2),
  /** The glows behind a colourful and behind an ancient rune. */
  rune_bg: each(Image, 1, 2),
  acc_bg: each(Image, 1, 2),
  RAdd: each(Image, 1, 2),
  /** What opens a locked slot, and its lock. */
  ROpen: each(Label, 1, 2),
  RClose: each(Image, 1, 2),
  RuneFlag: each(Image, 1, 2),
  btnRuneMaster: Button,
};

/** A hero's two rune slots, and a button for the attributes that his runes add together. */
export class HeroRunePanel extends HeroPanel<typeof parts> {
  override OnCreate(): void {
    this.tap(this.ui.g_rune, (slot) => this.OnBtnRunePos(slot));
    this.tap(this.ui.btnRuneMaster, () => getWnd('WndRuneMaster').Open(this.mCard.idCardType, this.mCard.idCard));
  }

  override OnInit(): void {
    this.subscriptions.onFlag(RuneFlag.Ins, this.OnFlagRune);
    this.subscriptions.on(Observer, Evt.runeChanged, this.OnUpdateUI);
  }

  /**
   * The slots follow `showsGear`, so they disappear for a preview, for a list other than the
   * heroes and on the saint tab. Hidden slots keep their old content and are redrawn as soon as
   * they show again.
   */
  OnUpdateUI(): void {
    this.PartUI_RuneMaster();
    for (const [slot, group] of this.ui.g_rune.entries()) {
      group.visible = this.wnd.showsGear;
      if (group.visible) this.PartUI_Rune(slot);
    }
    this.OnFlagRune();
  }

  /**
   * A slot is locked, open but empty, or filled. The rune of a locked slot is not looked up, so
   * lock and rune cannot show together. An ancient rune gets `acc_bg` whatever its quality, so at
   * most one glow is lit.
   */
  private PartUI_Rune(slot: number): void {
    const { ui, mCard: hero } = this;
    const { bOpen, desc } = GetOpenDesc(RUNE_SLOTS[slot], hero);
    const rune = bOpen ? ZXRuneMgr.Ins.GetCardRune(hero.idCard).get(slot) : undefined;
    const isAncient = !!rune && MainCommon.IsAncientRune(rune);
    // `OnBtnRunePos` does not test the lock itself and relies on this.
    ui.g_rune[slot].touchEnabled = bOpen;
    ui.ROpen[slot].text = desc;
    ui.ROpen[slot].visible = ui.RClose[slot].visible = !bOpen;
    ui.RAdd[slot].visible = bOpen && !rune;
    ui.Rune[slot].visible = !!rune;
    ui.acc_bg[slot].visible = isAncient;
    ui.rune_bg[slot].visible = !!rune && !isAncient && rune.qua >= RUNE_MULTICOLOUR;
    if (rune) item.SetParam(ui.Rune[slot], tmpItemParam.get().SetRuneInfo(rune).SetTipNone());
  }

  /**
   * Level 0 leaves the button without a number. Below the lowest level of `s_rune_gay_attr` it is
   * grey, but may still have one: if the lowest were 3, level 2 would give a grey 2.
   */
  private PartUI_RuneMaster(): void {
    const { btnRuneMaster: button } = this.ui;
    const { CInfo: owned, idCard, idCardType } = this.mCard;
    visible(button, !!owned && this.wnd.mTab !== HeroTab.saint && ZXRuneMgr.Ins.GetIsShowMaster(idCard));
    if (!button.visible) return;
    const level = ZXRuneMgr.Ins.GetRuneMasterLev(idCard, idCardType);
    button.label = level > 0 ? String(level) : '';
    MainCommon.setComponentGray(button, level < s_rune_gay_attr.Ins.GetLowLev());
  }

  private OnFlagRune(): void {
    for (const [slot, dot] of this.ui.RuneFlag.entries()) dot.visible = RuneFlag.Ins.GetCardFlag(this.mCard.idCard, slot, true);
  }

  private OnBtnRunePos(slot: number): void {
    const { idCard } = this.mCard;
    const rune = ZXRuneMgr.Ins.GetCardRune(idCard).get(slot);
    // Comes before the windows open, since the runes may change there and `PlayBattleChg` then
    // needs the hero as he was.
    this.wnd.RememberCard();
    if (rune) getWnd('WndTipRune').Open(rune, idCard, slot);
    else if (ZXRuneMgr.Ins.CheckFree()) getWnd('WndRuneList').Open(idCard, slot);
    else openWaysTo(ZX_GLOBAL.HeroMainDefaultRune);
  }
}

registerView('HeroRunePanel', HeroRunePanel, parts, 'HeroRunePanelSkin');
