/*
 * Draws the tab where a gem from the bag is raised to its next star. Three selections narrow each
 * other: the type, then the position, then the gem, and a change of one resets those after it.
 * `OnUpdateUI` repairs the gem selection before it draws, so other methods can set `selgid` to 0
 * and leave the choice to it. Composing sends a request, and its answer opens the result window
 * and clears the selection.
 */
import { Observer } from '#core/host/Observer';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_gem_star } from '#game/data/tables/s_gem_star';
import { s_gem_suit } from '#game/data/tables/s_gem_suit';
import { GodWeaponGemFlag } from '#game/flag/forge/GodWeaponGemFlag';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { StarUpPackage } from '#game/ui/rune/runeStars/StarUpPackage';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { TabPanel } from '../godWeapon/TabPanel';
import { GemPickTbl, type GemRow, GemTypeTbl } from './gemRows';
import { bagGems, GEM_POSITIONS, gemStep } from './gemRules';
import { showGemAttributes, showGemStep } from './gemViews';

const parts = {
  list_type: rows(GemTypeTbl),
  list_gem: rows(GemPickTbl),
  btnEnt: each(ToggleButton, 1, 6),
  positionDot: each(Image, 1, 6, 'flag#'),
  g_detail: Group,
  g_old: Group,
  g_wear: Group,
  empty: Group,
  not_get2: Group,
  artifact_name: Label,
  rune_old0: Component,
  g_m0: Image,
  rune_new0: Component,
  base_icon: each(Image, 0, 2),
  old_wear_Attr: each(Label, 0, 2),
  new: each(Label, 0, 2),
  item_num: Label,
  btnRedflag: Button,
  flag: Image,
  gStarMax: Group,
};

/** The tab of the god weapon window on which gems of the bag become one of the next star. */
export class WndGodWeaponGemCompose extends TabPanel<typeof parts> {
  private seltype = 0;
  private selpos = 1;
  /** The item type of the selected gem; with 0 the next drawing selects one. */
  private selgid = 0;
  private readonly types = new ArrayCollection<GemRow>();
  private readonly gems = new ArrayCollection<GemRow>();
  private readonly guard = new RequestGuard(Evt.gemStarUpAnswered);

  SelTypeInfo(gemType: number): void {
    // `OnBuild` selects its first type through this method, so the early return relies on
    // `OnEmpty` having set `seltype` back to 0; otherwise a tab built again would stop here
    // without drawing.
    if (gemType === this.seltype) return;
    this.seltype = gemType;
    // Starts at the first position where something can be composed, or at 1 if there is none. With
    // flags on positions 3 and 5 it picks 3.
    this.selectPosition(GEM_POSITIONS.find((position) => GodWeaponGemFlag.Ins.GetComposeFlagByTypeAndPos(gemType, position)) ?? 1);
  }

  SelGidInfo(gem: number): void {
    // Passing 0 asks the drawing to choose a gem.
    this.selgid = gem;
    this.OnUpdateUI();
  }

  protected OnBind(): void {
    const { ui } = this;
    ui.list_type.dataProvider = this.types;
    ui.list_gem.dataProvider = this.gems;
    // The position buttons are toggles, so a tap on the current one redraws to set its `selected`
    // state again. It keeps the picked gem, which `selectPosition` would drop.
    this.tap(ui.btnEnt, (position) => (position === this.selpos ? this.OnUpdateUI() : this.selectPosition(position)));
    this.tap(ui.btnRedflag, () => this.OnBtnCompose());
  }

  protected OnBuild(): void {
    // These subscriptions redraw the tab on changes of the bag and of the flags, which decide the
    // gems listed and the dots shown.
    for (const event of [Evt.gemSetAnswered, Evt.bagRecordChanged]) this.subscriptions.on(Observer, event, this.OnUpdateUI);
    this.subscriptions.onFlag(GodWeaponGemFlag.Ins, this.OnUpdateUI);
    // Selecting the first type also does the first drawing. If the table has no types, 0 equals
    // the current type and nothing is drawn here.
    this.SelTypeInfo(s_gem_suit.Ins.GetAllTypeList()[0] ?? 0);
  }

  protected OnUpdateUI(): void {
    const { ui, seltype } = this;
    const flags = GodWeaponGemFlag.Ins;
    const held = bagGems(this.selpos, seltype).map(({ TypeID }) => TypeID);
    // A selected gem stays selected as long as it is held. Otherwise the last gem that can be
    // raised is taken, then the first held, then 0. The list ascends by item type, so if 101, 102
    // and 103 are held and the first two can be raised, 102 is selected. This has to precede the
    // rows below, which compare against `selgid`.
    if (!held.includes(this.selgid)) this.selgid = held.findLast((gem) => gemStep(gem)?.isMet) ?? held[0] ?? 0;
    this.types.source = s_gem_suit.Ins.GetAllTypeList().map((id) => ({
      id,
      isPicked: id === seltype,
      hasDot: flags.GetComposeFlagByType(id),
      onTap: () => this.SelTypeInfo(id),
    }));
    this.gems.source = held.map((id) => ({ id, isPicked: id === this.selgid, onTap: () => this.SelGidInfo(id) }));
    for (const [position, button] of ui.btnEnt.entries()) {
      button.selected = position === this.selpos;
      ui.positionDot[position].visible = flags.GetComposeFlagByTypeAndPos(seltype, position);
    }
    ui.g_detail.visible = ui.g_wear.visible = ui.g_old.visible = held.length > 0;
    ui.empty.visible = ui.not_get2.visible = !held.length;
    // Without a gem the details keep their old contents, which does not show because their groups
    // were hidden above.
    if (this.selgid) this.PartUI_Gem(this.selgid);
  }

  protected OnEmpty(): void {
    // Type 0 also tells a late answer to a compose request that the tab has been emptied.
    this.seltype = this.selgid = 0;
    this.selpos = 1;
    this.types.removeAll();
    this.gems.removeAll();
  }

  private selectPosition(position: number): void {
    this.selpos = position;
    // Clearing the gem redraws the list for the new position, so the focus is moved afterwards, on
    // the new rows.
    this.SelGidInfo(0);
    MoveListFocus(this.ui.list_gem, 0, 0);
  }

  private PartUI_Gem(gem: number): void {
    const { ui } = this;
    // Undefined at the last star. The cost, the result and the button are then hidden and
    // `gStarMax` takes their place.
    const step = gemStep(gem);
    item.SetTypeName(ui.artifact_name, gem);
    item.SetType(ui.rune_old0, gem);
    // Each gain is the next star's value less the present one: 120 now and 150 next shows 30.
    // Without a next star the gain labels are hidden.
    showGemAttributes(gem, ui.base_icon, ui.old_wear_Attr, ui.new, step?.next);
    for (const part of [ui.rune_new0, ui.g_m0, ui.item_num, ui.btnRedflag]) visible(part, !!step);
    ui.gStarMax.visible = !step;
    ui.flag.visible = GodWeaponGemFlag.Ins.GetComposeFlagByID(gem);
    if (step) showGemStep(step, ui.rune_new0, ui.item_num, ui.btnRedflag);
  }

  private OnBtnCompose(): void {
    // The gem is remembered here because redraws may change `selgid` before the answer arrives.
    const gem = this.selgid;
    if (!gemStep(gem)?.isMet) return;
    // The 0 stands where the gem tip passes its god weapon: this gem lies in the bag and not in a
    // weapon.
    this.guard.send(MsgCommon.CreateUserGodWeaponGemUpStarReq(gem, 0, s_gem_star.GetPos(gem)), (ok) => {
      if (!ok) return;
      // The next star of a gem is the next item type, the same step that `gemStep` looks up.
      getWnd('WndSoulStoneUpStarShow').Open(StarUpPackage.gem, gem + 1);
      // Skipped if the tab was emptied while waiting. Otherwise the selection is dropped even if
      // some of the old gem are left, so the best candidate is chosen afresh.
      if (this.seltype) this.SelGidInfo(0);
    });
  }
}

registerView('WndGodWeaponGemCompose', WndGodWeaponGemCompose, parts, 'Artifact_mapSkin');
