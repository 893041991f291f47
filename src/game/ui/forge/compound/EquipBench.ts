/*
 * Holds the course that forge tabs share: choose pieces, send them, show the result, start anew.
 * The chosen pieces live in the Workbench; its busy state and the gains still to be shown together
 * make up `mMixingEquip`, which locks the choice, the position and the buttons. A subclass
 * supplies the materials and the request and can start the show with `celebrate`, which ends in
 * `ShowResult` and a fresh bench. The rows of the list hold the tab itself and ask it for their
 * state.
 */
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { fillList } from '#core/ui/lists';
import { each, type NoParts, optional, type Parts, rows, type Ui } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import type { ItemBase } from '#game/data/ItemBase';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { ResultEvent } from '#game/msg/EventData';
import { getWnd } from '#game/ui/getWnd';
import { playSound } from '#game/ui/hub/playSound';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { type EquipEntry, showPiece } from '../equipment/pieces';
import { SetFakeStarEquip } from '../equipment/SetFakeStarEquip';
import { turnOfThree, Workbench } from '../workbench/Workbench';
import { Equip_Compound_tbl, type MaterialRow } from './Equip_Compound_tbl';
import { isAmong, sharesStar } from './materials';

export const TOO_FEW_CHOSEN = 320000035;
const MIXED_STARS = 320000037;
const FILTER_IS_FULL = 320000070;
const COMPOUND_FAILED = 10100043;

export const benchParts = {
  btnPos: each(ToggleButton, 1, 4),
  flag_pos: each(Image, 1, 4),
  DataList: rows(Equip_Compound_tbl),
  tip_none: Group,
  g_item: each(optional(Group), 0, 4),
  item: each(optional(Component), 0, 4),
  item_center: Component,
  eft: Group,
  g_cost: Group,
  cost_money: Label,
  btnAuto: Button,
  btnCompound: Button,
  /** The comparison of a critical result with the ordinary one. */
  sg1: Group,
  equip_old: Component,
  equip_new: Component,
  ani1: TweenGroup,
};

/** A tab of the forge that makes one piece of equipment of several, all of one position and one star. */
export abstract class EquipBench<P extends Parts = NoParts> extends UIBase<P & typeof benchParts> {
  /**
   * Counts from 1 to 4, like the position buttons and their dots. Hiding the window does not reset
   * it.
   */
  protected mEquipPos = 1;
  protected readonly bench: Workbench<EquipEntry>;
  private readonly mList = new ArrayCollection<MaterialRow>();
  /** The gains that the reward window gets when the show is over. */
  private mNeedShowNewEquip?: readonly ItemBase[];

  constructor(private readonly answer: ResultEvent) {
    super();
    this.bench = new Workbench(
      answer,
      ({ IInfo }) => IInfo.ID,
      () => this.PartUI_Buttons(),
    );
  }

  /** How many pieces one forging takes. */
  protected abstract get mNeedNum(): number;
  /** The tip for a player who chooses one piece too many. */
  protected abstract readonly fullTip: number;
  /** The free pieces of the current position, in the order of the list. */
  protected abstract materials(): EquipEntry[];
  /** The pieces that lie on the bench before the player has chosen any. */
  protected firstChoice(): EquipEntry[] {
    return [];
  }
  /** The star of what the chosen pieces would become. */
  protected abstract get resultStar(): number;
  protected abstract PartUI_Centre(): void;
  protected abstract hasDot(position: number): boolean;
  protected abstract OnBtnAuto(): void;
  protected abstract OnBtnCompound(): void;
  protected abstract OnSuccess(): void;

  /**
   * Shows `ui` as the shared parts alone, because P is still open inside this class. Subclasses
   * reach their own parts through `ui`.
   */
  private get frame(): Ui<typeof benchParts> {
    return this.ui as Ui<typeof benchParts>;
  }

  protected get mEquipSel(): EquipEntry[] {
    return this.bench.chosen;
  }

  /**
   * Covers two spans: the time in which the bench is busy, and the time until the gains are handed
   * over. An empty list of gains counts as well, since an array is truthy.
   */
  protected get mMixingEquip(): boolean {
    return this.bench.busy || !!this.mNeedShowNewEquip;
  }

  GetEquipPos(): number {
    return this.mEquipPos;
  }

  override OnCreateWindow(): void {
    const { frame } = this;
    frame.DataList.dataProvider = this.mList;
    this.tap(frame.btnPos, (position) => this.OnBtnPos(position));
    this.tap(frame.g_item, (slot) => this.OnBtnSlot(slot));
    this.tap(frame.btnAuto, () => this.OnBtnAuto());
    this.tap(frame.btnCompound, () => this.OnBtnCompound());
    this.tap(frame.item_center, () => getWnd('WndTipCompEquip').Open(this.resultStar, this.mEquipPos));
    // The end of this animation finishes the show of a critical result; an ordinary one calls
    // `ShowResult` directly.
    this.AddCtrlLsn(frame.ani1, this.ShowResult, Events.COMPLETE);
  }

  override OnInit(): void {
    this.frame.sg1.visible = false;
    this.bench.suggest(this.firstChoice());
    this.AddObserver(this.answer, ({ data: ok }) => this.OnAnswer(ok));
  }

  override OnUpdateUI(): void {
    this.EquipUI_List();
    this.PartUI_Slots();
    this.PartUI_Buttons();
    this.OnFlag();
  }

  override OnHideWindow(): void {
    // Gains whose show is cut short by closing still reach the reward window. This also clears
    // them, so a late callback of the forging finds nothing to do.
    this.handOverResult();
    this.bench.finish();
    this.bench.chosen = [];
    this.mList.removeAll();
  }

  IsSel(entry: EquipEntry): boolean {
    return this.bench.has(entry);
  }

  IsUsable(entry: EquipEntry): boolean {
    return sharesStar(entry, this.mEquipSel);
  }

  /** Puts a piece on the bench, or takes it off. */
  OnSetECData(entry: EquipEntry): void {
    if (this.mMixingEquip) return;
    // The count is tested before the star, so a full bench gives its own tip even for a piece of
    // another star. A piece that is already chosen passes this test, because tapping it takes it
    // off.
    if (!this.IsSel(entry) && this.mEquipSel.length >= this.mNeedNum) errorTip_strFormat(this.fullTip, this.mNeedNum);
    else if (!this.IsUsable(entry)) errorTip_strGet(MIXED_STARS);
    else if (this.bench.toggle(entry, this.mNeedNum)) this.PartUI_Choice();
  }

  /**
   * Replaces the choice with the suggested one before everything is drawn again.
   */
  protected startAnew(): void {
    this.bench.suggest(this.firstChoice());
    this.OnUpdateUI();
  }

  protected EquipUI_List(): void {
    const materials = this.materials();
    // During a forging the choice is left alone, because the pieces that were sent may already be
    // missing from the materials.
    if (!this.mMixingEquip) this.bench.renew(materials, this.firstChoice());
    // Each row carries the tab, so it can ask for the current choice whenever it is drawn.
    const pieces = materials.map((entry) => ({ entry, tab: this }));
    fillList(this.frame.DataList, pieces, this.mEquipPos);
    visible(this.frame.tip_none, !pieces.length);
  }

  protected PartUI_Choice(): void {
    // A choice changes the bench and not the row objects, so the list has to be told to draw its
    // rows again.
    this.mList.allUpdated();
    this.PartUI_Slots();
  }

  protected PartUI_Slots(): void {
    this.bench.showSlots(this.frame.item, (slot, { IInfo }) => showPiece(slot, IInfo));
    this.PartUI_Centre();
  }

  protected OnFlag(): void {
    for (const [position, dot] of this.frame.flag_pos.entries()) dot.visible = this.hasDot(position);
  }

  /** Plays the forging and then gives the gains to the reward window. A critical result is first compared with a piece of `plainStar`. */
  protected celebrate(gains: readonly ItemBase[], isCritical: boolean, plainStar: number, turn = turnOfThree): void {
    const { frame } = this;
    // Set before the show starts, so the tab stays locked even when the bench is no longer busy.
    this.mNeedShowNewEquip = gains;
    this.bench.forge({ slots: [...frame.g_item], centre: frame.eft, isCritical, turn }, () => {
      // Empty if the window was hidden in the meantime and the gains have already been handed
      // over.
      if (!this.mNeedShowNewEquip) return;
      playSound('duanzao_mp3');
      if (isCritical) this.compare(plainStar, gains[0]);
      else this.ShowResult();
    });
  }

  /**
   * Sets a made-up piece of the ordinary star beside the first gain. If that gain is absent or
   * cannot be found, `equip_new` is not redrawn, but the animation still plays, because its end is
   * what unlocks the tab.
   */
  private compare(plainStar: number, gain: ItemBase | undefined): void {
    const { frame } = this;
    const piece = gain && ZXComAttrMgr.Ins.QueryItem(gain.ID, gain.itemType);
    SetFakeStarEquip(frame.equip_old, this.mEquipPos, plainStar);
    if (piece) showPiece(frame.equip_new, piece);
    frame.sg1.visible = true;
    this.PlayUITween(frame.ani1, 0);
  }

  private ShowResult(): void {
    // The gains must be gone before the fresh start, or `mMixingEquip` would keep the buttons
    // disabled and the bench unrenewed.
    this.handOverResult();
    this.startAnew();
  }

  private handOverResult(): void {
    const gains = this.mNeedShowNewEquip;
    // Cleared before the reward window is called, so a second call, such as the one on hiding,
    // cannot hand over the same gains again.
    this.mNeedShowNewEquip = undefined;
    this.frame.sg1.visible = false;
    if (gains) getWnd('WndFlyGetItem2').AddItem(gains);
  }

  private PartUI_Buttons(): void {
    const { frame } = this;
    frame.btnAuto.enabled = frame.btnCompound.enabled = !this.mMixingEquip;
    selectOnly(frame.btnPos, this.mEquipPos);
  }

  /**
   * A refusal keeps the chosen pieces and only redraws them, so the player can try again.
   */
  private OnAnswer(ok: boolean): void {
    if (ok) this.OnSuccess();
    else {
      errorTip_strGet(COMPOUND_FAILED);
      this.PartUI_Choice();
    }
  }

  private OnBtnPos(position: number): void {
    if (this.mMixingEquip || position === this.mEquipPos) {
      // A toggle button changes its own state when tapped, so the mark has to be put back on the
      // current position.
      this.PartUI_Buttons();
      return;
    }
    this.mEquipPos = position;
    // The suggested pieces depend on the position, so it must be set before this call.
    this.startAnew();
  }

  /**
   * Chosen pieces fill the slots from the front. With two chosen, slots 0 and 1 take their piece
   * off, while slot 2 opens the filter if the forging needs more than two.
   */
  private OnBtnSlot(slot: number): void {
    if (slot < this.mEquipSel.length) this.OnSetECData(this.mEquipSel[slot]);
    else if (!this.mMixingEquip && this.mEquipSel.length < this.mNeedNum) this.openFilter();
  }

  /**
   * The filter works on a selection of its own, `mSel`, and the bench changes only when the player
   * confirms. The tests here therefore compare with `filter.mSel` and not with the bench.
   */
  private openFilter(): void {
    const filter = getWnd('WndEquipCompoundFilter');
    const isUsable = (entry: EquipEntry) => sharesStar(entry, filter.mSel);
    const mayToggle = (entry: EquipEntry) => {
      // Unlike on the bench, the star is tested before the count. A piece that is already picked
      // is not stopped by a full selection, so it can be dropped.
      if (!isUsable(entry)) errorTip_strGet(MIXED_STARS);
      else if (!isAmong(entry, filter.mSel) && filter.mSel.length >= this.mNeedNum) errorTip_strFormat(FILTER_IS_FULL, this.mNeedNum);
      else return true;
      return false;
    };
    const onConfirm = () => {
      // A copy, so that later picks in the filter do not change the bench.
      this.bench.chosen = [...filter.mSel];
      this.PartUI_Choice();
    };
    filter.Open(this.mEquipSel, this.materials(), this.mNeedNum, this, onConfirm, mayToggle, isUsable);
  }
}

registerView('EquipBench', EquipBench, benchParts);
