/*
 * Runs one step of a finger guide. `Start` checks whether the step may run, performs its action
 * and jump, then looks for the control, waiting for its window if the control isn't there yet. A
 * tap on the control, sometimes followed by progress on the achievement, ends the step and makes
 * the controller go on. A refused step or the closing of its window ends the whole guide instead.
 */
import type { ICacheAble } from '#core/base/CacheMgr';
import { log } from '#core/host/log';
import type { UIBase } from '#core/window/UIBase';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { WND_INFO } from '#core/window/WND_INFO';
import type { IStep } from '#game/battle/flow/TaskControllerBase';
import type { s_guide_item } from '#game/data/tables/s_guide';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { TeamLev } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { DisplayObject } from '#platform/display/DisplayObject';
import type { GameEvent } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { GuideControllerBase } from './GuideControllerBase';
import { DoGuideAction, findControl, GetWndCls, GetWndClsIns } from './guideActions';

/** The `eType` of a step whose finger experienced players do not see. */
const FOR_BEGINNERS = 9999;

/** The achievement that a guide leads to. */
export interface GuideGoal {
  /**
   * Picks the variant of each step in the controller; missing or 0 means the first variant.
   */
  readonly achiId?: number;
  readonly goal?: number;
}

/** A window that has a say in whether a step is shown in it. */
type Choosy = UIBase & { CheckDoGuide?(step: s_guide_item): boolean };

/** One step on the way to an achievement: a finger on a control, until that is tapped. Nothing else is kept from the player. */
export class GuideTaskBase implements IStep, ICacheAble {
  protected mExtData?: GuideGoal;
  private mCfgData?: s_guide_item;
  private mMgr?: GuideControllerBase;
  private mCtrl?: UIComponent;
  /**
   * Set only for rows with a `showctrl`; handed to the controller together with the control.
   */
  private mShowCtrl?: UIComponent;
  private readonly subscriptions = new Subscriptions(this);

  SetData(step: s_guide_item, goal?: GuideGoal): void {
    this.mCfgData = step;
    this.mExtData = goal;
  }

  SetMgr(controller: GuideControllerBase): void {
    this.mMgr = controller;
  }

  GetCfgData(): s_guide_item | undefined {
    return this.mCfgData;
  }

  Start(): void {
    const step = this.mCfgData;
    if (!step) return;
    if (!this.CheckDoTask(step)) {
      this.Interrupt();
      return;
    }
    // Comes before the search for the control, since the jump may be what opens its window.
    this.DoBaseTask(step);
    // What the jump has set off may have ended the guide.
    if (this.mCfgData === step && this.DoTask()) this.DoShowFinger();
  }

  /** A kind of step that wants no finger returns false. */
  DoTask(): boolean {
    return true;
  }

  /**
   * Hides only the finger; the step still waits for its tap. With `eType` 9999 the finger goes
   * once the level check is open, with any other `eType` it stays.
   */
  CheckShowFinger(): boolean {
    return this.mCfgData?.eType !== FOR_BEGINNERS || !TeamLev(ZX_GLOBAL.UN_SHOW_GUIDE_LEV).bOpen;
  }

  /**
   * The controller is held in a local because the step lets go of it before `DoNext`, which may
   * start another guide.
   */
  End(): void {
    const controller = this.mMgr;
    this.Reset();
    this.mMgr = undefined;
    controller?.DoNext();
  }

  Interrupt(): void {
    this.mMgr?.End(false);
  }

  /**
   * Leaves `mMgr` set, as `End` and `CAOnRelease` drop it themselves after the finger is hidden
   * through it.
   */
  Reset(): void {
    this.mMgr?.HideFiger();
    this.RemoveLsn();
    this.mCfgData = this.mExtData = this.mCtrl = this.mShowCtrl = undefined;
  }

  CAOnRelease(): void {
    this.Reset();
    this.mMgr = undefined;
  }

  /**
   * Only rows with `checkDoStep` can be refused: when their window has no instance, or its
   * `CheckDoGuide` says no. A window without that method agrees.
   */
  private CheckDoTask(step: s_guide_item): boolean {
    if (!step.params?.checkDoStep) return true;
    const window: Choosy | undefined = GetWndClsIns(step.cls);
    return !!window && (window.CheckDoGuide?.(step) ?? true);
  }

  private DoBaseTask({ params }: s_guide_item): void {
    DoGuideAction(params?.do_action);
    if (params?.getway_id) ZXGoFuncMgr.Ins.OnGoFunc(params.getway_id);
  }

  private DoShowFinger(): void {
    this.subscriptions.on(UIMgr.Ins, UIEvent.ON_CLOSE_WINDOW, this.OnCloseWindow);
    if (this.InitCtrl()) this.ShowFinger();
    else this.subscriptions.on(UIMgr.Ins, UIEvent.ON_SHOW_WINDOW, this.OnShowWindow);
  }

  /**
   * Other windows are ignored. The step's own window gets one chance: if the control is missing
   * when it shows, the guide ends.
   */
  private OnShowWindow({ data: id }: GameEvent): void {
    if (!this.isOwnWindow(Number(id))) return;
    UIMgr.Ins.RemoveListener(UIEvent.ON_SHOW_WINDOW, this.OnShowWindow, this);
    if (this.InitCtrl()) this.ShowFinger();
    else {
      log.error('guide ctrl should be inited!');
      this.Interrupt();
    }
  }

  private OnCloseWindow({ data: id }: GameEvent): void {
    if (this.isOwnWindow(Number(id))) this.Interrupt();
  }

  private isOwnWindow(id: number): boolean {
    const cls = this.mCfgData && GetWndCls(this.mCfgData.cls);
    // Without the test of `cls`, an unknown class and an unknown id would both be undefined and
    // count as a match.
    return !!cls && WND_INFO[id]?.cls === cls;
  }

  private InitCtrl(): boolean {
    if (this.mCtrl) return true;
    if (!this.mCfgData) return false;
    const { cls, ctrl, showctrl } = this.mCfgData;
    const control = findControl(cls, ctrl);
    if (!control) return false;
    if (showctrl?.length) {
      this.mShowCtrl = findControl(cls, showctrl);
      if (!this.mShowCtrl) {
        log.error(`showCtrl no exsited: ${showctrl}`);
        return false;
      }
    }
    // Stored last, so that a missing `showctrl` doesn't leave the step looking ready on the next
    // call.
    this.mCtrl = control;
    return true;
  }

  private ShowFinger(): void {
    const { mCtrl: control, mMgr: controller } = this;
    if (!control?.stage || !controller) return;
    if (this.CheckShowFinger()) controller.ShowFinger(control, this.mShowCtrl);
    else controller.HideFiger();
    // Heard where the tap ends: the tap on a task starts its guide anew, and must still count for the new first step.
    this.subscriptions.on(control.stage, TouchEvents.TAP, this.OnFingerTouch);
  }

  private OnFingerTouch({ target }: GameEvent): void {
    // The target may be a part inside the control, such as its label, so containment is tested and
    // not equality.
    if (target instanceof DisplayObject && this.mCtrl?.contains(target)) this.DoTask_CheckDone();
  }

  /**
   * With `checkDone`, a tap is not enough: while `CanGet` is false, this runs again at each event
   * of the achievement's type. Without an achievement the tap ends the step at once.
   */
  private DoTask_CheckDone(): void {
    const goal = this.mCfgData?.params?.checkDone ? this.mMgr?.GetAch() : undefined;
    if (goal && !goal.CanGet()) this.subscriptions.on(AchieveObserver, goal.sk_achieveType, this.DoTask_CheckDone);
    else this.End();
  }

  private RemoveLsn(): void {
    this.subscriptions.end();
  }
}
