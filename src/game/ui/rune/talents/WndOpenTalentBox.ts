/*
 * Lists what a box item contains and, if the player's own boxes were passed in, lets him pick one
 * entry and a number of boxes to use. `Open` and `OpenTip` both go through `openWith`, which
 * stores the state before the window opens, and `OnUpdateUI` draws from that state. Whether
 * `mIInfo` is set decides between choosing and mere showing everywhere, also in the rows, which
 * ask `ShowSel` and `CheckSel` and report a choice to `SetSel`. The request goes out from
 * `OnBtnYes`, and the window is given to close after it.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { CountStepper } from '#game/ui/shop/buy/CountStepper';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { OnUSEITEMRet } from '#wire/MsgCard2';
import { redrawRows } from './talentViews';
import { WndOpenTalentBoxTbl } from './WndOpenTalentBoxTbl';

const WORDS = { preview: { title: 320000202, hint: 320000212 }, open: { title: 320000203, hint: 320000213 } };
const NOTHING_CHOSEN = 30000054;
/**
 * Marks that no entry is chosen yet. It shares `mSel` with the `groupIndex` of the entries, so no
 * entry may have this value: `OnBtnYes` would refuse it.
 */
const NO_CHOICE = -1;

const parts = {
  DataList: rows(WndOpenTalentBoxTbl),
  title: Label,
  sel_desc: Label,
  g_use: Group,
  UseNum: Label,
  btnDec1: Button,
  btnDec10: Button,
  btnAdd1: Button,
  btnAdd10: Button,
  btnYes: Button,
};

/** Opens talent boxes. The player chooses what he wants from them. It can also just show what a box may contain. */
export class WndOpenTalentBox extends UIBase<typeof parts> {
  static get Ins(): WndOpenTalentBox {
    return singleton(this);
  }

  /** The player's boxes; undefined if the window only shows the content. */
  private mIInfo?: ZXItemInfo;
  private mItemType = 0;
  private mSel = NO_CHOICE;
  private readonly mNum = new CountStepper(() => this.PartUI_Num());
  private readonly guard = new RequestGuard(Evt.itemUsed, OnUSEITEMRet);

  Open(boxes: ZXItemInfo): void {
    this.openWith(boxes.TypeID, boxes);
  }

  OpenTip(itemType: number): void {
    this.openWith(itemType);
  }

  ShowSel(): boolean {
    return !!this.mIInfo;
  }

  CheckSel(entry: ItemBase): boolean {
    return entry.groupIndex === this.mSel;
  }

  /**
   * The rows keep no choice of their own, so they are redrawn to untick the earlier one. Choosing
   * the same entry twice leaves it chosen.
   */
  SetSel(entry: ItemBase): void {
    this.mSel = entry.groupIndex;
    redrawRows(this.ui.DataList);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.mNum.bind(this, [ui.btnDec10, ui.btnDec1, ui.btnAdd1, ui.btnAdd10]);
    this.tap(ui.btnYes, () => this.OnBtnYes());
  }

  /**
   * The two modes read different packages of the same item row: the multiple choice package for
   * opening, the plain one for showing. An item type without a row gives an empty list.
   */
  override OnUpdateUI(): void {
    const { ui, mIInfo: boxes } = this;
    const row = s_item_type.Ins.Query(this.mItemType);
    const words = boxes ? WORDS.open : WORDS.preview;
    fillList(ui.DataList, row ? s_gift.Ins.Query(boxes ? row.sk_multi_choice_package_id : row.sk_package_id) : []);
    MoveListFocus(ui.DataList, 0, 0);
    visible(ui.g_use, !!boxes);
    ui.title.text = strGet(words.title);
    ui.sel_desc.text = strGet(words.hint);
    this.PartUI_Num();
  }

  /**
   * Without the boxes the window counts as a preview, and `OnBtnYes` sends nothing until `Open` is
   * called again.
   */
  ReloginClearData(): void {
    this.mIInfo = undefined;
  }

  private openWith(itemType: number, boxes?: ZXItemInfo): void {
    this.mIInfo = boxes;
    this.mItemType = itemType;
    // A choice from an earlier box must not survive, since its `groupIndex` could match an entry
    // of another box.
    this.mSel = NO_CHOICE;
    this.mNum.reset(1, { most: boxes?.Amount ?? 1 });
    UIMgr.Ins.OpenWindow(WND.WndOpenTalentBox);
  }

  private PartUI_Num(): void {
    const { ui } = this;
    const { count } = this.mNum;
    const allow = (button: Button, isAllowed: boolean) => {
      button.enabled = isAllowed;
      MainCommon.setComponentGray(button, !isAllowed);
    };
    ui.UseNum.text = String(count);
    for (const button of [ui.btnDec1, ui.btnDec10]) allow(button, count > 1);
    // With 5 boxes both add buttons work at a count of 4 and neither at 5. Without boxes the limit
    // is 0, so they stay disabled at a count of 1.
    for (const button of [ui.btnAdd1, ui.btnAdd10]) allow(button, count < (this.mIInfo?.Amount ?? 0));
  }

  private OnBtnYes(): void {
    if (!this.mIInfo) return;
    if (this.mSel === NO_CHOICE) errorTip_strGet(NOTHING_CHOSEN);
    else this.guard.send(MsgCard2.CreateUSEITEM_REQ(this.mItemType, this.mNum.count, this.mSel), this.thenClose());
  }
}

registerWindow('WndOpenTalentBox', WndOpenTalentBox, parts, DIALOG);
