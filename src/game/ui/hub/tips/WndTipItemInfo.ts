/*
 * Shows an item's picture, name, description, end time and amount, with up to two buttons. OpenFor
 * stores the request in fields and asks for the window; OnUpdateUI then builds one ItemParam from
 * them and passes it to both picture and name. showButtons notes which action belongs to which
 * button, and a tap looks that up and runs it from tipActions. Hiding the window drops the buttons
 * and tells the caller through onClose.
 */
import { strGet, strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { IsEudemon, IsRune, IsTalent } from '#game/data/itemKinds';
import { s_item_type, type s_item_type_item } from '#game/data/tables/s_item_type';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { getWnd } from '#game/ui/getWnd';
import { GetTime } from '#platform/time/clock';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { type ItemParam, tmpItemParam } from '../../common/ItemParam';
import { item } from '../../common/item';
import { WND } from '../../windows';
import { endOfItem, heldOf, type ItemExtra, talentLook } from './itemFacts';
import { tipActions } from './tipActions';
import { buttonLeft, buttonRight, type TipAction, type TipButton } from './tipButtons';

const parts = {
  item: Component,
  Name: Label,
  Desc: Label,
  EndTime: Label,
  Num: Label,
  g_btn: Group,
  g_btnL: Group,
  btnL: Button,
  btnR: Button,
};

/** The tip still counts as open for this time after it was closed, so that others can ignore the touch that closed it. */
const AFTERGLOW_MS = 50;

/** Explains an item, and has buttons for what can be done with it. */
export class WndTipItemInfo extends UIBase<typeof parts> {
  static get Ins(): WndTipItemInfo {
    return singleton(this);
  }

  private mItemType = 0;
  private mShowBtn = false;
  /**
   * Read in two forms here: a number is the ID of one particular eudemon, an object carries a
   * talent's quality in `qua`.
   */
  private mExtra?: ItemExtra;
  private onClose?: () => void;
  /** The actions of the left and of the right button. */
  private mBtnKind: readonly [left?: TipAction, right?: TipAction] = [];
  /**
   * Minus infinity makes the time since closing infinite, so IsOpen is false before the first
   * close. A start value of 0 could count as a recent close while the clock is still low.
   */
  private mCloseTime = Number.NEGATIVE_INFINITY;

  /** `onClose` is called once, when the tip hides. */
  OpenFor(itemType: number, showButtons = false, extra?: ItemExtra, onClose?: () => void): void {
    // Both early returns come before any field is written, so an unknown item or a rune leaves the
    // request of a tip that is already open untouched. Runes have a window of their own.
    const row = s_item_type.Ins.Query(itemType);
    if (!row) return;
    if (IsRune(itemType)) {
      getWnd('WndTipCompRune').Open(row.sk_id);
      return;
    }
    this.mItemType = itemType;
    this.mShowBtn = showButtons;
    this.mExtra = extra;
    this.onClose = onClose;
    UIMgr.Ins.OpenWindow(WND.WndTipItemInfo);
  }

  get IsOpen(): boolean {
    // After a close at 1000 ms this is still true at 1030, since 30 is less than 50, and false
    // from 1050 on.
    return UIMgr.Ins.IsWndVisible(WND.WndTipItemInfo) || GetTime() - this.mCloseTime < AFTERGLOW_MS;
  }

  // ---- the window

  override SimpleClose(): void {
    this.mCloseTime = GetTime();
    super.SimpleClose();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnL, () => this.run(this.mBtnKind[0]));
    this.tap(this.ui.btnR, () => this.run(this.mBtnKind[1]));
  }

  private run(action: TipAction | undefined): void {
    // An action decides by its result whether the tip closes: a falsy one keeps it open. A button
    // without an action does nothing.
    if (action && tipActions[action](this.mItemType)) this.SimpleClose();
  }

  override OnHideWindow(): void {
    // The callback is taken out and its field cleared before the call. If the callback opens this
    // tip again with a new onClose, clearing afterwards would wipe the new one.
    const { onClose } = this;
    this.mShowBtn = false;
    this.mBtnKind = [];
    this.onClose = undefined;
    onClose?.();
  }

  // ---- what it shows

  override OnUpdateUI(): void {
    const { ui, mItemType: type, mExtra } = this;
    const row = s_item_type.Ins.Query(type);
    if (!row) return;
    // The param is filled step by step and drawn from further down. Whatever changes it, such as
    // talentInto or SetEudInfo, must therefore run before SetParam and SetParamName.
    const param = tmpItemParam.get().SetItemType(type).SetTipNone();
    ui.Desc.textFlow = strHtmlParse(IsTalent(type) ? this.talentInto(param, row) : row.sk_desc);
    if (IsEudemon(type) && typeof mExtra === 'number') {
      const eudemon = ZxEudemonMgr.Ins.GetEudemonByID(mExtra);
      if (eudemon) param.SetEudInfo(eudemon);
    }
    item.SetParam(ui.item, param);
    item.SetParamName(ui.Name, param);
    ui.EndTime.text = endOfItem(row, ZXComAttrMgr.Ins.GetItemByType(type));
    ui.Num.text = String(heldOf(type, mExtra));
    this.showButtons(row);
  }

  /** Sets the talent's quality and name, and returns its description. */
  private talentInto(param: ItemParam, row: s_item_type_item): string {
    // Without an extra object the talent is shown at quality 1. If talentLook finds no quality,
    // the item row's own value is used; if it finds no skill, name and description are empty.
    const { quality, skill } = talentLook(row.sk_id, typeof this.mExtra === 'object' ? this.mExtra.qua : 1);
    param.SetQua(quality ?? row.sk_quantity).SetName(skill?.sk_name ?? '');
    return skill?.sk_real_desc ?? '';
  }

  private showButtons(row: s_item_type_item): void {
    const { ui } = this;
    visible(ui.g_btn, this.mShowBtn);
    if (!this.mShowBtn) return;
    // There is a right button for any item, but the left one may be missing. Its group is then
    // hidden and its action is undefined, which run ignores.
    const [left, right] = [buttonLeft(row), buttonRight(row)];
    this.mBtnKind = [left?.action, right.action];
    visible(ui.g_btnL, !!left);
    if (left) label(ui.btnL, left);
    label(ui.btnR, right);
  }
}

function label(button: Button, { text, icon }: TipButton): void {
  button.label = strGet(text);
  // Undefined removes the icon of the item shown before, since the same two buttons are used
  // again.
  button.icon = icon ? IconInfoMgr.Ins.QueryItem(icon) : undefined;
}

registerWindow('WndTipItemInfo', WndTipItemInfo, parts, DIALOG);
