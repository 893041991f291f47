/*
 * Holds back a draw until the player agrees to it. `Open` stores the arguments of the request and
 * shows a common dialog; Yes sends them, No closes, and hiding the window forgets them. The draw
 * goes out through the same `drawing` object that the lottery pages use.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { MsgLottery } from '#game/msg/MsgLottery';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';

export const ENDS_SOON = 22000168;

const parts = { Content0: Label, Btn_Yes: Button, Btn_No: Button };

/** Asks before a draw in a lottery that is about to end. */
export class WndActLoopConfirm extends UIBase<typeof parts> {
  static get Ins(): WndActLoopConfirm {
    return singleton(this);
  }

  /**
   * In the argument order of `MsgLottery.CreatePickCard`, with flags as 0 or 1. Ten draws with
   * replacement items in lottery 10 give [10, 1, 0, 1].
   */
  private draw?: readonly [lottery: number, multi: number, free: number, replace: number];

  Open(lottery: number, multi: boolean, free: boolean, replace: boolean): void {
    // Stored before the window opens, so that Yes finds it.
    this.draw = [lottery, Number(multi), Number(free), Number(replace)];
    UIMgr.Ins.OpenWindow(WND.WndActLoopConfirm);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.Btn_Yes, () => this.OnBtnYes());
    this.tap(this.ui.Btn_No, () => this.SimpleClose());
  }

  override OnUpdateUI(): void {
    // What the skin of the common dialog has beyond one question.
    for (const part of ['Content1', 'checkG', 'prompt', 'Btn_Yes2']) visible(this.ctr(part), false);
    this.ui.Content0.text = strGet(ENDS_SOON);
  }

  override OnHideWindow(): void {
    this.draw = undefined;
  }

  private OnBtnYes(): void {
    // If `send` does not accept the draw, the window stays open and keeps it, so Yes can be tapped
    // again. Without a stored draw it just closes.
    if (!this.draw || ZXLotteryMgr.Ins.drawing.send(MsgLottery.CreatePickCard(...this.draw))) this.SimpleClose();
  }
}

registerWindow('WndActLoopConfirm', WndActLoopConfirm, parts, DIALOG);
