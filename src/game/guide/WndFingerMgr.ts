import { CacheMgr } from '#core/base/CacheMgr';
import { singleton } from '#core/host/singleton';
import type { DisplayObject } from '#platform/display/DisplayObject';
import type { UIComponent } from '#platform/ui/UIComponent';
import { WndFinger } from './WndFinger';

export interface FingerOptions {
  /** From the control's centre. */
  readonly offX?: number;
  readonly offY?: number;
  /** After so many plays it removes itself. */
  readonly playCount?: number;
  /** A finger that is already shown glides to the control. */
  readonly bMove?: boolean;
}

/** Places fingers on controls. The instance has one of its own, for hints of which only one shows at a time. */
export class WndFingerMgr {
  static get Ins(): WndFingerMgr {
    return singleton(this);
  }

  /** Without a container the finger lies on the stage. Returns false for a control that is not on the screen. */
  static ShowFinger(finger?: WndFinger, control?: UIComponent, container?: DisplayObject, options: FingerOptions = {}): boolean {
    if (!finger || !control?.parent || !control.stage) return false;
    const { offX = 0, offY = 0, playCount = 0, bMove = false } = options;
    finger.SetInfo(container ?? control.stage, control);
    finger.SetOff(offX, offY);
    finger.SetMaxPlayCount(playCount);
    finger.SetMoveToCtrl(bMove && !!finger.parent);
    finger.Load();
    return true;
  }

  static GetNewFinger(): WndFinger {
    return CacheMgr.Ins.New(WndFinger);
  }

  static DeleteFinger(finger: WndFinger | undefined): void {
    CacheMgr.Ins.Delete(finger);
  }

  private mFinger?: WndFinger;

  get finger(): WndFinger {
    return (this.mFinger ??= WndFingerMgr.GetNewFinger());
  }

  AddFinger(control: UIComponent | undefined, container?: DisplayObject, options?: FingerOptions): WndFinger | undefined {
    return WndFingerMgr.ShowFinger(this.finger, control, container, options) ? this.finger : undefined;
  }

  Remove(): void {
    WndFingerMgr.DeleteFinger(this.mFinger);
    this.mFinger = undefined;
  }

  ReloginClearData(): void {
    this.Remove();
  }
}
