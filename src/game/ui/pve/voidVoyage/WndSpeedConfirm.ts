import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Label } from '#platform/ui/Label';
import { Wnd_VoidVoyage } from './Wnd_VoidVoyage';

const QUESTION = 10000344;

const parts = { Content0: Label, check: CheckBox, Btn_Yes: Button, Btn_No: Button };

/** Asks before the player finishes a void voyage early for diamonds. */
export class WndSpeedConfirm extends UIBase<typeof parts> {
  static get Ins(): WndSpeedConfirm {
    return singleton(this);
  }

  private missionId = 0;
  private cost = 0;

  Open(missionId: number, cost: number): void {
    [this.missionId, this.cost] = [missionId, cost];
    UIMgr.Ins.OpenWindow(WND.WndSpeedConfirm);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.Btn_Yes, () => this.OnBtnYes());
    this.tap(this.ui.Btn_No, () => this.SimpleClose());
    this.AddCtrlLsn(this.ui.check, this.OnUpdateUI, Events.CHANGE);
  }

  override OnUpdateUI(): void {
    this.ui.Content0.text = strFormat(QUESTION, this.cost);
    Wnd_VoidVoyage.Ins.SetTip(!this.ui.check.selected);
  }

  override OnHideWindow(): void {
    this.missionId = this.cost = 0;
  }

  private OnBtnYes(): void {
    if (!this.missionId || Wnd_VoidVoyage.Ins.Complete(this.missionId, true)) this.SimpleClose();
  }
}

registerWindow('WndSpeedConfirm', WndSpeedConfirm, parts, DIALOG);
