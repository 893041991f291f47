import { strGet, strHtmlParse } from '#core/base/strings';
import { optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { GetTime } from '#platform/time/clock';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import type { ConfirmInfo } from './ConfirmInfo';
import { UIBase } from './UIBase';
import { UIMgr } from './UIMgr';
import { WND_BASEID } from './WND_BASEID';

const NOTICE = 55;

export const confirmParts = {
  Txt_Title: Label,
  gContent: Group,
  Content0: Label,
  Content1: Label,
  /** The "yes" button without a "no" button, and the one next to "no". */
  Btn_Yes2: Button,
  Btn_Yes: Button,
  Btn_No: Button,
  /** The cost warning. */
  prompt: UIComponent,
  gSwap: optional(Group),
  checkG: optional(Group),
  check: optional(CheckBox),
};

/** The base class of the dialogs that ask the player a question. */
export class WndConBase extends UIBase<typeof confirmParts> {
  /** A copy of the question, because its description may serve another one while the dialog is still open. */
  protected _info?: ConfirmInfo;
  private asked?: ConfirmInfo;

  /** The question that the dialog currently shows. */
  get shownQuestion(): Readonly<ConfirmInfo> | undefined {
    return this.curSkin?.visible ? this._info : undefined;
  }

  /** Shows a question. If the dialog is already visible, the question replaces the old one. */
  Open(info: ConfirmInfo): void {
    if (info.CheckType && info.GCheckType(info.CheckType)) {
      info.DoCBFunc();
      return;
    }
    this.asked = info;
    this._info = info.Clone();
    if (this.curSkin && UIMgr.Ins.IsWndVisible(WND_BASEID.WND_CONFIRM)) {
      UIMgr.Ins.changedAt = GetTime();
      this.beginQuestion();
      this.OnUpdateUI();
    } else UIMgr.Ins.OpenWindow(WND_BASEID.WND_CONFIRM);
  }

  Withdraw(info: ConfirmInfo): void {
    if (this.asked === info) UIMgr.Ins.CloseWindow(WND_BASEID.WND_CONFIRM);
  }

  /** Answers a question with "no" for the player. A message with only one button stays. Returns whether he was asked anything. */
  Decline(): boolean {
    if (!this.curSkin || this._info?.BtnNum !== 2) return false;
    // The box is ticked at first, but he has not agreed to that.
    if (this.ui.check) this.ui.check.selected = false;
    this.OnBtnNo();
    return true;
  }

  override OnCreateWindow(): void {
    const { Btn_Yes, Btn_Yes2, Btn_No } = this.ui;
    for (const button of [Btn_Yes, Btn_Yes2]) this.tap(button, () => this.isRead() && this.OnBtnYes());
    this.tap(Btn_No, () => this.isRead() && this.OnBtnNo());
  }

  /**
   * Whether the player can have read the question. If not, he still means what he has tapped before: a guard would hold back what he has not
   * seen, and the dialog would close for nothing.
   */
  private isRead(): boolean {
    const touch = this.curSkin?.stage?.touch;
    return !touch || (!touch.isRepeat && touch.hasSeen(UIMgr.Ins.changedAt));
  }

  override OnInit(): void {
    this.beginQuestion();
  }

  override OnHideWindow(): void {}

  /** Sets what the player can change in the dialog. `OnUpdateUI` also runs while he is reading, and leaves that as it is. */
  protected beginQuestion(): void {
    if (this.ui.check && this._info?.CheckType) this.ui.check.selected = true;
  }

  override OnUpdateUI(): void {
    const info = this._info;
    if (!this.curSkin || !info) return;
    const { ui } = this;
    visible(ui.gContent, true);
    visible(ui.gSwap, false);
    ui.Content0.textFlow = strHtmlParse(info.Content);
    ui.Content1.text = info.Content1;
    visible(ui.Content1, !!info.Content1);
    visible(ui.prompt, info.CostWarn);
    ui.Txt_Title.text = info.Title || strGet(NOTICE);
    visible(ui.Btn_Yes2, info.BtnNum === 1);
    visible(ui.Btn_Yes, info.BtnNum === 2);
    visible(ui.Btn_No, info.BtnNum === 2);
    visible(ui.checkG, info.CheckType !== 0);
  }

  OnBtnYes(): void {
    const info = this._info;
    if (!this.curSkin || !info) return;
    if (info.CheckType && this.ui.check?.selected) info.GSetCheckType(info.CheckType, true);
    if (!info.NoClose) this.SimpleClose();
    info.DoCBFunc();
  }

  OnBtnNo(): void {
    this.SimpleClose();
  }
}

registerView('WndConBase', WndConBase, confirmParts);
