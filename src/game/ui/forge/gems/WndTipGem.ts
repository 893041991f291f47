/*
 * Shows one gem with its attributes and the tiers of its suit, and offers actions if a god weapon
 * is given. `Open` stores the gem, the card and the weapon, and `OnUpdateUI` derives from them
 * which buttons and costs appear. Taking out and raising send requests from here, while changing
 * hands over to the window that lists the bag's gems. After a raise the tip stays open and moves
 * on to the gem of the next star.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_gem_star } from '#game/data/tables/s_gem_star';
import { s_gem_suit } from '#game/data/tables/s_gem_suit';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import type { ItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { playRaised } from '../workbench/effects';
import { gemStep } from './gemRules';
import { showGemAttributes, showGemStep, showSuitTiers } from './gemViews';
import { WndGodWeaponGemChoose } from './WndGodWeaponGemChoose';

const CHANGE = 440000570;
const SET = 440000571;

const parts = {
  item: Component,
  rect: Group,
  artifact_name: Label,
  g_type: each(Group, 1, 3),
  base_icon: each(Image, 1, 3),
  old_wear_Attr: each(Label, 1, 3),
  new: each(Label, 1, 3),
  suit_num: each(Label, 1, 3),
  suit_attr: each(Label, 1, 3),
  g_use: Group,
  use_item: Component,
  rune_new0: Component,
  item_num: Label,
  btnSwitch: Button,
  g_btn: Group,
  btnIdx: each(Button, 0, 1),
};

/** The tip of a gem. One that is set into a god weapon can be taken out, changed, or raised where it is. */
export class WndTipGem extends UIBase<typeof parts> {
  static get Ins(): WndTipGem {
    return singleton(this);
  }

  private mGem = 0;
  /** Not 0 if the gem is set into something. */
  private mSetCard = 0;
  /** The type of the god weapon that holds the gem; 0 for none. */
  private maitemType = 0;
  /**
   * One guard covers both kinds of request sent here, so it is given the answer events of both.
   */
  private readonly guard = new RequestGuard(Evt.gemSetAnswered, Evt.gemStarUpAnswered);

  private get position(): number {
    return s_gem_star.GetPos(this.mGem);
  }

  Open(param: ItemParam | undefined, setCard = 0, godWeapon = 0): void {
    // Without an item nothing is stored or opened.
    if (!param) return;
    this.mGem = param.itemType;
    this.mSetCard = setCard;
    this.maitemType = godWeapon;
    UIMgr.Ins.OpenWindow(WND.WndTipGem);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    // Gem 0 in a set request takes out the gem at that position.
    this.tap(ui.btnIdx[0], () =>
      this.guard.send(MsgCommon.CreateUserGodWeaponGemSetReq(this.maitemType, this.position, 0), this.thenClose()),
    );
    this.tap(ui.btnIdx[1], () => this.OnBtnChange());
    this.tap(ui.btnSwitch, () => this.OnBtnStar());
  }

  override OnInit(): void {
    for (const event of [Evt.godWeaponsRead, Evt.bagRecordChanged]) this.AddObserver(event, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui, mGem: gem, maitemType: godWeapon } = this;
    // An item type missing from the gem table leaves the parts untouched.
    if (!s_gem_star.Ins.Query(gem)) return;
    // Raising is offered just for a gem in a weapon, and `true` counts that gem towards the cost.
    // If three of the same gem are needed and the bag has two, this gives 3 held and the step is
    // met.
    const step = godWeapon ? gemStep(gem, true) : undefined;
    item.SetType(ui.item, gem);
    item.SetTypeName(ui.artifact_name, gem);
    showGemAttributes(gem, ui.base_icon, ui.old_wear_Attr, ui.new, step?.next);
    // Copies the visibility that `showGemAttributes` has just set on the labels, so it must run
    // after it. Groups and labels share the numbers 1 to 3.
    for (const [n, group] of ui.g_type.entries()) visible(group, ui.old_wear_Attr[n].visible);
    // Without a weapon this passes 0 and not undefined, so the tiers are drawn grey instead of
    // keeping the skin's colours.
    showSuitTiers(s_gem_suit.GetTypeID(gem), ui.suit_num, ui.suit_attr, godWeapon);
    visible(ui.g_btn, !!godWeapon);
    visible(ui.btnIdx[0], !!this.mSetCard);
    // The same button changes a gem that is set, or sets one where `mSetCard` is 0.
    ui.btnIdx[1].label = strGet(this.mSetCard ? CHANGE : SET);
    visible(ui.g_use, !!step);
    if (!step) return;
    item.SetType(ui.use_item, gem);
    showGemStep(step, ui.rune_new0, ui.item_num, ui.btnSwitch);
  }

  override OnHideWindow(): void {
    // Zeroing the gem also makes an answer that arrives after closing fail the comparison in
    // `OnBtnStar`.
    this.mGem = this.mSetCard = this.maitemType = 0;
  }

  private OnBtnChange(): void {
    // For a gem that is set, the list opens on its type; otherwise 0 lets that window choose a
    // type. The call comes before `SimpleClose` because hiding clears the fields it reads.
    WndGodWeaponGemChoose.Ins.Open(this.position, this.maitemType, this.mSetCard && s_gem_star.GetTypeID(this.mGem));
    this.SimpleClose();
  }

  private OnBtnStar(): void {
    const { mGem: gem } = this;
    // Checked again at the tap, with the same `true` as in the drawing, so that both judge the
    // cost alike.
    if (!this.maitemType || !gemStep(gem, true)?.isMet) return;
    this.guard.send(MsgCommon.CreateUserGodWeaponGemUpStarReq(gem, this.maitemType, this.position), (ok) => {
      // The tip may have been closed or opened for another gem while waiting; the raise must then
      // not be applied to what it shows now.
      if (!ok || this.mGem !== gem) return;
      playRaised(this.ui.rect);
      // The next star is the next item type, so the tip follows the raised gem. The redraw then
      // shows its new values and the cost of the step after it.
      this.mGem++;
      this.OnUpdateUI();
    });
  }
}

registerWindow('WndTipGem', WndTipGem, parts, DIALOG);
