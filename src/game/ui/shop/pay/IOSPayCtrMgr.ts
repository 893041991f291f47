import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { gGameAdp, IsPayClosed } from '#core/host/ZXGameAdp';
import { IsIOSCtrl } from '#core/ui/visible';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { ReplaceIOSPayText } from './payWords';

/** A control that leads to payment. Its window's own settings are kept here while payment is closed and the control is hidden. */
export interface PayControl {
  readonly control: UIComponent;
  iosVisible: boolean;
  iosIncludeIn: boolean;
}

/** The two switches that can close payment: the device's and the platform's. */
export enum PaySwitch {
  ios = 0,
  platform = 1,
}

/** While payment is closed, hides all skin parts whose names begin with "ios", and replaces words about payment in all texts. */
export class IOSPayCtrMgr {
  static get Ins(): IOSPayCtrMgr {
    return singleton(this);
  }

  /** These controls belong to skins, which also remove them. */
  static readonly keptAtRelogin = ['mCtrls'];

  /** Hash code → control. */
  private readonly mCtrls = new Map<number, PayControl>();

  GetCtrls(): ReadonlyMap<number, PayControl> {
    return this.mCtrls;
  }

  AddCtr(control: UIComponent): void {
    if (IsIOSCtrl(control)) {
      this.mCtrls.set(control.hashCode, { control, iosVisible: control.visible, iosIncludeIn: control.includeInLayout });
      if (IsPayClosed()) hide(control);
    }
    reword(control);
  }

  RemoveCtr(control: UIComponent): void {
    this.mCtrls.delete(control.hashCode);
  }

  /** Called when a window has shown or hidden a control. */
  OnUIVisible(control: UIComponent, visible: boolean, inLayout = visible): void {
    const wanted = this.mCtrls.get(control.hashCode);
    if (!wanted) return;
    wanted.iosVisible = visible;
    wanted.iosIncludeIn = inLayout;
    if (visible && IsPayClosed()) hide(control);
  }

  SetIosPayVisible(show: boolean, kind = PaySwitch.ios): void {
    const host = gGameAdp.GetData();
    const changes = kind === PaySwitch.platform || host.IsIOSPayClose() === show;
    if (kind === PaySwitch.ios) host.CloseIOSPay(!show);
    this.SetPayVisible(!show);
    if (changes) Observer.dispatchEvent(Evt.payVisibilityChanged);
  }

  SetPayVisible(hidden: boolean): void {
    for (const { control, iosVisible, iosIncludeIn } of this.mCtrls.values()) {
      control.visible = !hidden && iosVisible;
      control.includeInLayout = !hidden && iosIncludeIn;
      reword(control);
    }
  }
}

function hide(control: UIComponent): void {
  control.visible = control.includeInLayout = false;
}

function reword(control: UIComponent): void {
  const host = gGameAdp.GetData();
  if (!host.CFG_ASIosPay() && !host.IsPFClosePay()) return;
  if (control instanceof Button) control.label = ReplaceIOSPayText(control.label);
  else if (control instanceof Label || control instanceof BitmapLabel) {
    // Setting the text of a label removes its markup, so this is only done if something was replaced.
    const reworded = ReplaceIOSPayText(control.text);
    if (reworded !== control.text) control.text = reworded;
  }
}
