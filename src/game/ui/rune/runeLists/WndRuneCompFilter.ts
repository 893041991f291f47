/*
 * Lets the player tick runes for one of four purposes and hands the ticked ones to the window that
 * asked. Open stores the purpose, the limits and the caller's list, OnUpdateUI fills the list
 * through runesToPick, and the rows call back into IsSel, IsCovered and OnSel. The choice is
 * delivered in OnHideWindow, so the yes button only has to close the window. One quality is shared
 * by the ticked runes; it follows the choice and is free again when nothing is ticked.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_item_type } from '#game/data/tables/s_item_type';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { RuneInfo } from '../runes/RuneInfo';
import { askIfRated, MERGE_MAX_NUM, PickFor, runesToPick } from './picking';
import type { RunePicker } from './RunePickTbl';
import { WndRuneCompFilter_tbl } from './WndRuneCompFilter_tbl';

const TITLE = 21001433;
const HINT = 21001431;
const AT_MOST = 21001422;
const OTHER_QUALITY = 21001423;

const parts = { title: Label, tips: Label, sel_num: Label, tip_error: Group, list: rows(WndRuneCompFilter_tbl), btnYes: Button };

/** Purpose → what receives the chosen runes. */
const callers: Readonly<Record<PickFor, (picks: RuneInfo[]) => void>> = {
  [PickFor.merge]: (picks) => getWnd('WndCompRune').SetRuneList(picks),
  [PickFor.quality]: (picks) => getWnd('WndRuneUpQuality').SetSelList(picks),
  [PickFor.star]: (picks) => getWnd('WndRuneStarUp').SetSelList(picks),
  [PickFor.essence]: (picks) => getWnd('WndCompRuneEssence').SetSelList(picks),
};

/** The player chooses runes as material. The caller's own list is changed, so his choice is kept even if he closes the window. */
export class WndRuneCompFilter extends UIBase<typeof parts> implements RunePicker {
  static get Ins(): WndRuneCompFilter {
    return singleton(this);
  }

  /** The id of the rune that is being raised. It cannot be its own material. */
  private mUsingID = 0;
  /**
   * This is the caller's own array, so ticks must change it in place with push and splice.
   * Assigning a new array during the choice would cut the caller off.
   */
  private mSelList: RuneInfo[] = [];
  /** The quality that all chosen runes must have; 0 for any. */
  private mMergeQua = 0;
  private sType = PickFor.merge;
  private needNum = MERGE_MAX_NUM;
  private needType = 0;
  private readonly mList = new ArrayCollection<RuneInfo>();

  Open(usingId: number, selList: RuneInfo[], mergeQua: number, sType = PickFor.merge, needNum = MERGE_MAX_NUM, needType = 0): void {
    this.mUsingID = usingId;
    this.mSelList = selList;
    this.mMergeQua = mergeQua;
    this.sType = sType;
    this.needNum = needNum;
    this.needType = needType;
    UIMgr.Ins.OpenWindow(WND.WndRuneCompFilter);
  }

  /** The caller receives the choice when the window hides. */
  OnBtnYes(): void {
    this.SimpleClose();
  }

  IsSel(rune: RuneInfo): boolean {
    return this.mSelList.includes(rune);
  }

  /**
   * Only a merge darkens the rows of another quality; for the other purposes such a row looks
   * normal and OnSel refuses it with a tip.
   */
  IsCovered(rune: RuneInfo): boolean {
    return this.sType === PickFor.merge && this.isOfOtherQuality(rune);
  }

  /**
   * The order of the tests matters. Unticking comes first, so that it still works when the list is
   * full: with needNum 5 and five runes ticked, a tap on a ticked one leaves four, while a tap on
   * a sixth only shows the tip. For essence, askIfRated decides whether the tick happens at once
   * or after a question.
   */
  OnSel(rune: RuneInfo): void {
    if (this.IsSel(rune)) this.toggle(rune);
    else if (this.mSelList.length >= this.needNum) errorTip_strFormat(AT_MOST, this.needNum);
    else if (this.isOfOtherQuality(rune)) errorTip_strGet(OTHER_QUALITY);
    else if (this.sType === PickFor.essence) askIfRated(rune, () => this.toggle(rune));
    else this.toggle(rune);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.title.text = strGet(TITLE);
    ui.tips.text = strGet(HINT);
    this.mList.source = runesToPick(this.sType, this.needType).filter(({ idRune }) => idRune !== this.mUsingID);
    MoveListFocus(ui.list, 0, 0);
    visible(ui.tip_error, !this.mList.length);
    this.PartUI_Num();
  }

  override OnHideWindow(): void {
    // The caller must be served before OnNeverShown runs, because that resets the purpose and lets
    // go of the list.
    callers[this.sType](this.mSelList);
    this.mList.removeAll();
    this.OnNeverShown();
  }

  override OnNeverShown(): void {
    this.sType = PickFor.merge;
    // A new array is assigned instead of emptying the old one, which still belongs to the caller
    // and holds his choice.
    this.mSelList = [];
    this.mUsingID = 0;
  }

  /**
   * A required quality of 0 matches every rune, so nothing is refused until a quality is set.
   */
  private isOfOtherQuality({ itemType }: RuneInfo): boolean {
    return !!this.mMergeQua && s_item_type.Ins.QueryQua(itemType) !== this.mMergeQua;
  }

  private toggle(rune: RuneInfo): void {
    const { mSelList: picks, mMergeQua: before } = this;
    if (this.IsSel(rune)) picks.splice(picks.indexOf(rune), 1);
    else picks.push(rune);
    // The touched rune can stand for all, since OnSel lets in only runes of the required quality.
    // The first tick therefore sets the quality, and removing the last one sets it to 0.
    this.mMergeQua = picks.length ? s_item_type.Ins.QueryQua(rune.itemType) : 0;
    // When the required quality changes, other rows may become covered or free, so all are
    // redrawn. For example, a first tick of quality 4 goes from 0 to 4 and redraws the whole list;
    // a second goes from 4 to 4 and redraws one row.
    for (const changed of this.mMergeQua === before ? [rune] : this.mList.source) this.mList.itemUpdated(changed);
    this.PartUI_Num();
  }

  private PartUI_Num(): void {
    this.ui.sel_num.text = `${this.mSelList.length}/${this.needNum}`;
  }
}

registerWindow('WndRuneCompFilter', WndRuneCompFilter, parts, DIALOG);
