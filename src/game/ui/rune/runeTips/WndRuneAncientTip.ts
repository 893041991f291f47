/*
 * Adds two hero-soul slots to the common rune tip. `Open` packs its arguments into a `TipView`,
 * which the base class stores and passes to `drawOwn` at the end of each redraw, and to the tap
 * handlers. Loading a soul is left to another window, while unloading sends a request from here; a
 * successful soul answer redraws the tip. Slots count from 1 in the parts and methods, but from 0
 * in `idSoul` and in the request.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_soul, type s_soul_item } from '#game/data/tables/s_soul';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { setComponentGray } from '#game/ui/common/main/colours';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { getWnd } from '#game/ui/getWnd';
import { ZXUserHeroSoulMgr } from '#game/ui/hero/souls/ZXUserHeroSoulMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { openSoulSkill, showSoul } from '../runeSouls/soulViews';
import type { RuneInfo } from '../runes/RuneInfo';
import { isSoulSlotOpen, soulSlotStar } from '../runes/runeRules';
import { CampRuneTip } from './CampRuneTip';
import type { TipView } from './RuneTip';

/**
 * This text and the next are filled with the star from `soulSlotStar`: the first after a tap on a
 * closed slot, the second as the label in the slot.
 */
const SOUL_SLOT_CLOSED = 700000001;
const SOUL_SLOT_OPENS_AT = 700000002;
const SOUL_SLOT_EMPTY = 700000003;

const OPEN_CAMP_ATTRIBUTES = 4;

/** The two slots for hero souls. */
const parts = {
  g_soul: each(Group, 1, 2),
  Loaded: each(Group, 1, 2),
  skill: each(Component, 1, 2),
  icon: each(Image, 1, 2),
  text: each(Label, 1, 2),
  g1_star: each(Image, 0, 5),
  g2_star: each(Image, 0, 5),
  btnUnload: each(Button, 1, 2),
  Unloaded: each(Group, 1, 2),
  state: each(Label, 1, 2, 'g#_u_t1'),
  btnLoad: each(Button, 1, 2),
  ani: each(Group, 1, 2),
};

/** The tip of an ancient rune, with its slots for hero souls. Also shows how a colourful rune would be after its awakening. */
export class WndRuneAncientTip extends CampRuneTip<typeof parts> {
  static get Ins(): WndRuneAncientTip {
    return singleton(this);
  }

  /**
   * Highest slot number to show, read from the configuration when the window is created.
   */
  private mSlotNum = 0;
  private readonly unloading = new RequestGuard(Evt.runeSoulAnswered);

  /**
   * With a rune alone, the tip has no hero and no slot (both 0) and shows its buttons. `isPre`
   * draws the rune at its next quality.
   */
  Open(rune: RuneInfo, cardId = 0, pos = 0, showBtn = true, isPre = false, isBag = false): void {
    this.show(WND.WndRuneAncientTip, { rune, cardId, pos, showBtn, isPre, isBag });
  }

  /** Plays the effect of a soul that was put into this slot. */
  Load_Ef(slot: number): void {
    playOnce(this.ui.ani[slot], 'hlzb', { action: 'd_show' });
  }

  override OnCreateWindow(): void {
    // Binds the buttons that all rune tips share, and those of the camp.
    super.OnCreateWindow();
    const { ui } = this;
    this.mSlotNum = s_config.Ins.QueryVal('RUNE_SOUL_EQUIP_MAX_NUM');
    // The loop starts at slot 1, and the same number finds the slot's other parts. Binding once is
    // enough: `onTap` passes the view that is current at the time of the tap, not at binding.
    for (const [slot, button] of ui.btnLoad.entries()) {
      this.onTap(button, (view) => loadSoul(view, slot));
      this.onTap(ui.btnUnload[slot], ({ rune }) => this.OnBtnUnload(rune, slot));
      this.onTap(ui.skill[slot], ({ rune }) => openSoulSkill(soulIn(rune, slot)));
    }
  }

  override OnInit(): void {
    // The base classes add the observer for rune changes and reset the camp display here, so this
    // call must stay.
    super.OnInit();
    this.AddObserver(Evt.runeSoulAnswered, this.OnSoulAnswer);
  }

  /**
   * Clears the holders that `Load_Ef` plays in, so that no effect is left for the next opening.
   */
  override OnHideWindow(): void {
    for (const holder of this.ui.ani) UIEffect.DelSeqAni(holder);
  }

  protected drawOwn(view: TipView): void {
    // A preview hides the camp's attributes together with its buttons.
    this.PartUI_Camp(view, !view.isPre, OPEN_CAMP_ATTRIBUTES);
    for (const [slot, group] of this.ui.g_soul.entries()) {
      // A slot needs both a number within the configured limit and a star at which it opens. With
      // a limit of 1, slot 2 stays hidden and is not drawn.
      visible(group, slot <= this.mSlotNum && soulSlotStar(slot) !== undefined);
      if (group.visible) this.PartUI_Soul(view, slot);
    }
  }

  /**
   * A slot is closed, open but empty, or loaded. The first two share the `Unloaded` group and
   * differ in the text and in the colour of the button.
   */
  private PartUI_Soul({ rune, isPre }: TipView, slot: number): void {
    const { ui } = this;
    const isOpen = isSoulSlotOpen(rune, slot);
    // A missing id or 0 counts as empty. Slot 2 reads `idSoul[1]`.
    const isLoaded = isOpen && !!rune.idSoul[slot - 1];
    ui.Loaded[slot].visible = isLoaded;
    ui.Unloaded[slot].visible = !isLoaded;
    ui.state[slot].text = isOpen ? strGet(SOUL_SLOT_EMPTY) : strFormat(SOUL_SLOT_OPENS_AT, soulSlotStar(slot));
    // In a preview the rune is not ancient yet, so it cannot take souls.
    ui.btnLoad[slot].visible = !isPre;
    // The button is only greyed and keeps its tap handler, as `loadSoul` answers a tap on a closed
    // slot with the star that it needs.
    setComponentGray(ui.btnLoad[slot], !isOpen);
    const soul = soulIn(rune, slot);
    if (soul)
      showSoul(soul, { skill: ui.skill[slot], icon: ui.icon[slot], name: ui.text[slot], stars: slot === 1 ? ui.g1_star : ui.g2_star });
  }

  /**
   * The request takes the slot counted from 0, so slot 2 is sent as 1. The guard sends it, and
   * `OnSoulAnswer` does the redraw.
   */
  private OnBtnUnload({ idSoul, idRune }: RuneInfo, slot: number): void {
    this.unloading.send(MsgCommon.CreateUserSetSoulReq(false, idSoul[slot - 1], idRune, slot - 1));
  }

  private OnSoulAnswer({ data: ok }: Heard<'runeSoulAnswered'>): void {
    if (ok) this.OnUpdateUI();
  }
}

/**
 * Goes from the id on the rune to the player's soul, and from its type and star to the table row.
 * Undefined if the manager does not find the soul.
 */
function soulIn({ idSoul }: RuneInfo, slot: number): s_soul_item | undefined {
  const soul = ZXUserHeroSoulMgr.Ins.getSoulByID(idSoul[slot - 1]);
  return soul && s_soul.Ins.QueryItem(soul.Type, soul.star);
}

/**
 * Selecting needs an open slot; otherwise the player reads at which star it opens.
 */
function loadSoul({ rune, cardId }: TipView, slot: number): void {
  if (isSoulSlotOpen(rune, slot)) getWnd('WndSoulSelect').Open(rune.idRune, cardId, slot);
  else errorTip_strFormat(SOUL_SLOT_CLOSED, soulSlotStar(slot));
}

registerWindow('WndRuneAncientTip', WndRuneAncientTip, parts, DIALOG);
