/*
 * Lets the player choose how many boxes of one type to open, and sends the request. OpenWnd stores
 * the box and the room left for its contents, the step buttons change mNum within these limits,
 * and OpenOkBt checks bag and room again before useBox sends. The answer arrives as Evt.itemUsed
 * and closes the window. Until then, other code can read the type and number through GetUseItem
 * and GetUseNum, so both must be set before the request leaves.
 */
import { strGet, strHtmlParse } from '#core/base/strings';
import { errorTip_strGet, successTip_strFormat } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IsOfflineBox, IsShowModelItem } from '#game/data/itemKinds';
import { s_item_type } from '#game/data/tables/s_item_type';
import { MoneyFormate } from '#game/data/text/numberTexts';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { ZXKataMgr } from '#game/ui/kata/cards/ZXKataMgr';
import { ZXShareMgr } from '#game/ui/social/invite/ZXShareMgr';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { OnUSEITEMRet } from '#wire/MsgCard2';
import { tmpItemParam } from '../../common/ItemParam';
import { item } from '../../common/item';
import { MainCommon } from '../../common/MainCommon';
import { WND } from '../../windows';
import { fits, GetLeftNum } from './boxRoom';
import { informationIn } from './information';

const parts = {
  pic: Component,
  itemname: Label,
  desc: Label,
  MyNum: Label,
  Tip: Label,
  OpenNum: Label,
  btnAdd1: Button,
  btnAdd10: Button,
  btnAdd100: Button,
  btnDec1: Button,
  btnDec10: Button,
  btnDec100: Button,
  OpenOkBt: Button,
};

const HOW_MANY_TO_USE = 310000085;
const HOW_MANY_TO_OPEN = 310000084;
const YOU_HAVE = 310000347;
const NO_ROOM = 10100114;
const EQUIPMENT_FULL = 10100085;
const MAKE_ROOM = 10400005;
/** After boxes of this type are opened, a message says how many. */
const TOLD = { type: 18, text: 21000323 };

/** The player chooses how many boxes he opens. */
export class WndOpenBox extends UIBase<typeof parts> {
  static get Ins(): WndOpenBox {
    return singleton(this);
  }

  private mIInfo?: ZXItemInfo;
  private mNum = 1;
  /**
   * Infinity stands for no limit, until OpenWnd puts in the measured room.
   */
  private mRoom = Number.POSITIVE_INFINITY;
  /** The type of the boxes that are being opened; 0 for none. */
  private mUseType = 0;
  private readonly opening = new RequestGuard(Evt.itemUsed, OnUSEITEMRet);

  OpenWnd(box: ZXItemInfo): void {
    this.mIInfo = box;
    this.mUseType = 0;
    this.mNum = 1;
    // The room is measured once per opening. Both the steps and the final check compare with this
    // value.
    this.mRoom = GetLeftNum(box.TypeID);
    UIMgr.Ins.OpenWindow(WND.WndOpenBox);
  }

  // The code that shows the contents asks for the type and the number of the boxes, because the contents of some boxes are shown
  // differently.

  GetUseItem(): number {
    return this.mUseType;
  }

  GetUseNum(): number {
    return this.mNum;
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    for (const [button, step] of this.steps()) this.tap(button, () => this.OnBtnStep(step));
    this.tap(ui.OpenOkBt, () => this.OpenOkBt());
  }

  /**
   * Pairs each button with its step, so that the taps and the graying in OnUpdateUI use the same
   * numbers.
   */
  private steps(): [Button, number][] {
    const { btnAdd1, btnAdd10, btnAdd100, btnDec1, btnDec10, btnDec100 } = this.ui;
    return [
      [btnAdd1, 1],
      [btnAdd10, 10],
      [btnAdd100, 100],
      [btnDec1, -1],
      [btnDec10, -10],
      [btnDec100, -100],
    ];
  }

  override OnInit(): void {
    this.AddObserver(Evt.itemUsed, this.OnUsed);
  }

  private OnUsed(): void {
    // The message has to come before closing, because OnHideWindow sets the type to 0 and the
    // number to 1.
    if (this.mUseType === TOLD.type) successTip_strFormat(TOLD.text, this.mNum);
    this.SimpleClose();
  }

  override OnHideWindow(): void {
    this.mIInfo = undefined;
    this.mUseType = 0;
    this.mNum = 1;
    this.mRoom = Number.POSITIVE_INFINITY;
  }

  override OnUpdateUI(): void {
    const { ui, mIInfo: box } = this;
    if (!box) return;
    const type = box.TypeID;
    item.SetParam(ui.pic, tmpItemParam.get().SetItemType(type).SetTipNone());
    item.SetTypeName(ui.itemname, type);
    ui.desc.textFlow = strHtmlParse(s_item_type.Ins.Query(type)?.sk_desc ?? '');
    ui.MyNum.text = strGet(YOU_HAVE) + MoneyFormate(box.Amount);
    ui.Tip.text = strGet(IsShowModelItem(type) ? HOW_MANY_TO_USE : HOW_MANY_TO_OPEN);
    ui.OpenNum.text = String(this.mNum);
    for (const [button, step] of this.steps()) {
      // A button goes gray only at the very end, not when its step is too large. With 30 boxes and
      // 1 chosen, +100 stays enabled and leads to 30.
      const isAtEnd = step < 0 ? this.mNum <= 1 : this.mNum >= box.Amount;
      MainCommon.setComponentGray(button, isAtEnd);
      button.enabled = !isAtEnd;
    }
  }

  private OnBtnStep(step: number): void {
    const { mIInfo: box } = this;
    if (!box) return;
    // Keeps the number between 1 and the amount: with 30 boxes, 25 + 10 gives 30, and 5 - 10 gives
    // 1. The lower limit is applied last, so it wins if the amount is 0.
    const count = Math.max(1, Math.min(this.mNum + step, box.Amount));
    // Only steps upward are checked for room. A step down must work even when the number is
    // already too high. A refused step leaves the number as it was.
    if (step > 0 && !fits(box.TypeID, count, this.mRoom)) {
      errorTip_strGet(NO_ROOM);
      return;
    }
    this.mNum = count;
    this.OnUpdateUI();
  }

  OpenOkBt(): void {
    const type = this.mIInfo?.TypeID;
    if (!type) return;
    const content = s_item_type.Ins.Query(type)?.sk_package_id;
    // If the bag check fails, it ends here, before the type is marked as being opened.
    if (content && !ZXKataMgr.Ins.CheckNeedBag(content, this.mNum)) return;
    this.mUseType = type;
    if (!fits(type, this.mNum, this.mRoom)) {
      // For these boxes the number is not cut down; the player is asked to make room instead.
      if (IsOfflineBox(type)) {
        this.askForRoom();
        return;
      }
      // Cuts the number to what fits and goes on with it: 5 chosen with room for 3 opens 3. A room
      // below 0 counts as 0, and then nothing is sent.
      this.mNum = Math.max(this.mRoom, 0);
      errorTip_strGet(NO_ROOM);
    }
    // The callback gets this copy, so the number that was checked is the number sent, even if mNum
    // changes before it runs.
    const count = this.mNum;
    if (count) MainCommon.CheckInfoMax(informationIn(type, count), false, () => this.useBox(type, count));
  }

  private useBox(type: number, count: number): void {
    // The sharing code hears of the type only if the guard really sent the request.
    if (this.opening.send(MsgCard2.CreateUSEITEM_REQ(type, count))) ZXShareMgr.Ins.OnAchActiveType(type);
  }

  private askForRoom(): void {
    // Runs only if the player agrees. Otherwise this window stays open with the number he chose.
    const makeRoom = () => {
      ZXGoFuncMgr.Ins.OnGoFunc(Func.equipCompound);
      this.SimpleClose();
    };
    tmpConfirmInfo.get().SetBtnNum(2).SetContent(strGet(EQUIPMENT_FULL)).SetBtnYesStr(strGet(MAKE_ROOM)).SetCbFunc(makeRoom).OpenWnd();
  }
}

registerWindow('WndOpenBox', WndOpenBox, parts, DIALOG);
