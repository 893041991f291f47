import { CacheMgr, type ICacheAble } from '#core/base/CacheMgr';
import { ZXTimer } from '#core/base/ZXTimer';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { page } from '#core/host/page';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { WND_INFO } from '#core/window/WND_INFO';
import { WndSet } from '#core/window/WndSet';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import type { IStep } from '#game/battle/flow/TaskControllerBase';
import type { s_guide2_item } from '#game/data/tables/s_guide2';
import { isReadingResult, isTaken } from '#game/ui/common/isReadingResult';
import { getWnd } from '#game/ui/getWnd';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WND } from '#game/ui/windows';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Events, type GameEvent } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import { tapObject } from '#platform/input/TouchInput';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { scrollIntoView } from '#platform/ui/scroll/scrollIntoView';
import { TextInput } from '#platform/ui/TextInput';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Guide2Manager } from './Guide2Manager';
import type { Guide2Mgr } from './Guide2Mgr';
import { Guide2TaskTrg } from './Guide2TaskTrg';
import { DoGuideAction, findControl, GetWndCls, isCovered } from './guideActions';
import { WndGuide2 } from './WndGuide2';

const LOOK_AGAIN_MS = 100;
const FOLLOW_MS = 150;
/** A control that has moved by no more than this stands still. */
const STILL = 0.1;
/** The steps of this guide tap their controls themselves. */
const AUTOMATIC_GUIDE = 0;
/** What the page is told of the first guide, by the step. */
const [FIRST_GUIDE, FIRST_STEPS] = [1, ['enter_btn_task', 'enter_btn_fight']];

/** One step of a new player's guide: it waits for a control, has the overlay show it, and ends when it is tapped. */
export class Guide2TaskBase implements IStep, ICacheAble {
  readonly CAMaxCount = 4;

  private mMgr?: Guide2Mgr;
  private mCfgData?: s_guide2_item;
  private mTrg?: Guide2TaskTrg;
  private mCtrl?: UIComponent;
  /** Where the control was last seen on the stage: x, y, width, height. */
  private mRectPos: readonly number[] = [];
  private readonly mPosTimer = new ZXTimer(FOLLOW_MS);
  private mCtrlWaitTimeId = 0;
  /** Kept apart from the control, which may have left its list by the time that they are freed. */
  private readonly locked: Scroller[] = [];

  constructor() {
    this.mPosTimer.addEventListener(Events.TIMER, this.TimerUpdatePos, this);
  }

  SetInfo(row: s_guide2_item, track: Guide2Mgr): void {
    this.mCfgData = row;
    this.mMgr = track;
  }

  GetCfg(): s_guide2_item | undefined {
    return this.mCfgData;
  }

  IsValidate(): boolean {
    return !!this.mMgr && !!this.mCfgData;
  }

  Start(): void {
    if (!this.IsValidate()) this.End();
    else if (this.CheckDoTask()) this.RelStart();
    else if (this.mCfgData?.IsFstTask) {
      this.TaskTrgLsn(true);
      Guide2Manager.Ins.Guide2End();
    } else {
      log.Print('guide2 condition not satified!');
      this.End();
    }
  }

  CheckDoTask(): boolean {
    this.mTrg ??= CacheMgr.Ins.New(Guide2TaskTrg);
    this.mTrg.SetCurTask(this);
    return this.mTrg.CheckSatifid();
  }

  TaskTrgLsn(listens: boolean): void {
    if (listens) this.mTrg?.Start();
    else {
      CacheMgr.Ins.Delete(this.mTrg);
      this.mTrg = undefined;
    }
  }

  OnTrgSatified(): void {
    if (this.mCfgData && !this.mMgr?.LeaveOutReached(this.mCfgData)) this.RelStart();
  }

  End(): void {
    const track = this.mMgr;
    this.Reset();
    if (track?.IsDoingLastTask()) this.CloseGuideWnd();
    else WndGuide2.Ins.DoBack();
    track?.DoNext();
  }

  Interrupt(isSkipped = false): void {
    if (!isSkipped) log.error('guide2 ctrl or cls not exsited!');
    this.Reset();
    this.CloseGuideWnd();
    if (!isSkipped || this.mMgr?.CurTask === this) this.mMgr?.End(false);
  }

  /** Lets the lists around the control scroll again. */
  EndCheck(): void {
    for (const scroller of this.locked.splice(0)) scroller.scrollPolicyH = scroller.scrollPolicyV = 'auto';
  }

  Reset(): void {
    this.EndCheck();
    this.cancelWait();
    this.TaskTrgLsn(false);
    this.RemoveLsn();
    this.mCfgData = this.mCtrl = undefined;
    this.mPosTimer.reset();
    this.mRectPos = [];
  }

  CAOnRelease(): void {
    this.Reset();
    this.mMgr = undefined;
  }

  // ---- beginning

  private RelStart(): void {
    const { mCfgData: row, mMgr: track } = this;
    if (!row || !track) return;
    if (!row.IsFstTask) {
      this.begin();
      return;
    }
    Guide2Manager.Ins.SetGuide(track.mTrgType);
    // A result that is just closing may still request the next battle.
    this.waitFor(this.goToMap, 0);
  }

  private goToMap(): void {
    if (this.waitsForPlayer(this.goToMap)) return;
    const { mCfgData: row } = this;
    // The change of tabs may wait for the player's consent, and the step may have ended meanwhile.
    getWnd('WndBattle').OnBtnTab(TabNo.fight, () => this.mCfgData === row && this.beginOnMap());
  }

  /** Called when the player comes to the running map by himself. A guide begins then if he had refused to go there for it. */
  OnAtRunningMap(): void {
    // Whoever has changed the tab finishes first.
    if (this.mCfgData?.IsFstTask && !this.mMgr?.IsGuiding() && !this.mCtrlWaitTimeId) this.waitFor(this.beginOnMap, 0);
  }

  private beginOnMap(): void {
    if (!this.mMgr?.IsGuiding() && !this.waitsForPlayer(this.beginOnMap)) this.begin();
  }

  /**
   * The player may have gone on to the next battle, be looking at what was in the chest, or be writing. A guide would take him away from it,
   * or cover it.
   */
  private waitsForPlayer(goOn: () => void): boolean {
    this.cancelWait();
    const isFighting = BattleMgr.Ins.hasScreen || !!BtlTypeMgr.Ins.GetReqingBtl() || isReadingResult();
    const isBusy = isFighting || isTaken(WND.WndOfflineIncome) || isWriting();
    if (isBusy) this.waitFor(goOn, LOOK_AGAIN_MS);
    return isBusy;
  }

  private begin(): void {
    if (this.mCfgData?.IsFstTask) this.mMgr?.OnOneGuideBegin();
    Observer.dispatchEvent(Evt.guideStepStarts);
    this.DoPreAction();
    this.DoShowFinger();
  }

  private DoPreAction(): void {
    for (const action of this.mCfgData?.sk_predo_action ?? []) DoGuideAction(action);
  }

  private DoOnGetCtrAction(): void {
    for (const action of this.mCfgData?.sk_getctrl_do_action ?? []) DoGuideAction(action);
  }

  // ---- waiting for the control

  private DoShowFinger(): void {
    if (!this.mCfgData) return;
    WndGuide2.Ins.Open();
    if (!this.CheckGetCtrl()) UIMgr.Ins.AddListener(UIEvent.ON_SHOW_WINDOW, this.OnShowWindow, this);
    this.lookIn(this.mCfgData.sk_delay);
  }

  private OnShowWindow({ data: id }: GameEvent): void {
    const [shown, row] = [WND_INFO[Number(id)], this.mCfgData];
    if (!shown || !row) return;
    if (!this.CheckGetWnd()) this.Interrupt();
    else if (shown.cls === GetWndCls(row.sk_cls) || (row.sk_cls === 'WndBattleInfo' && shown.cls instanceof WndSet)) {
      this.RemoveLsn();
      this.lookIn(row.sk_delay);
    }
  }

  private lookIn(ms: number): void {
    this.waitFor(this.TimeOutInitCtrl, ms);
  }

  private waitFor(goOn: () => void, ms: number): void {
    this.cancelWait();
    this.mCtrlWaitTimeId = setTimeOut(goOn, this, ms);
  }

  private cancelWait(): void {
    clearTimeOut(this.mCtrlWaitTimeId);
    this.mCtrlWaitTimeId = 0;
  }

  private TimeOutInitCtrl(): void {
    this.mCtrlWaitTimeId = 0;
    if (isCovered(this.CheckGetCtrl())) this.standBack();
    else if (this.InitCtrl()) {
      this.RemoveLsn();
      this.StartCheck();
      this.ShowFinger();
    } else this.lookIn(LOOK_AGAIN_MS);
  }

  /** Another window lies over the control, such as the result of the next battle. The player reads and closes it first. */
  private standBack(): void {
    this.EndCheck();
    this.RemoveLsn();
    this.mPosTimer.reset();
    this.CloseGuideWnd();
    this.lookIn(LOOK_AGAIN_MS);
  }

  private InitCtrl(): boolean {
    this.mCtrl = this.CheckGetCtrl();
    return !!this.mCtrl;
  }

  private CheckGetWnd(): boolean {
    return !!this.mCfgData && !!GetWndCls(this.mCfgData.sk_cls);
  }

  private CheckGetCtrl(): UIComponent | undefined {
    return this.mCfgData && findControl(this.mCfgData.sk_cls, this.mCfgData.sk_ctrl);
  }

  // ---- showing it

  /** Scrolls the control into view and keeps it there, because the overlay lets the player reach nothing else. */
  private StartCheck(): void {
    if (this.mCtrl) scrollIntoView(this.mCtrl);
    for (let at: DisplayObject | undefined = this.mCtrl; at; at = at.parent) if (at instanceof Scroller) this.locked.push(at);
    for (const scroller of this.locked) scroller.scrollPolicyH = scroller.scrollPolicyV = 'off';
  }

  private ShowFinger(): void {
    const { mCtrl: control, mCfgData: row } = this;
    if (!control || !row) {
      this.Interrupt();
      return;
    }
    this.DoOnGetCtrAction();
    control.addEventListener(TouchEvents.TAP, this.OnFingerTouch, this);
    if (row.sk_id === AUTOMATIC_GUIDE) {
      tapObject(control);
      return;
    }
    this.mRectPos = placeOf(control);
    WndGuide2.Ins.DoShow(control, row);
    this.mPosTimer.start();
  }

  /** A list may have put another row in the control's place. While there is none, the overlay stays as it is. */
  private TimerUpdatePos(): void {
    const [control, row] = [this.CheckGetCtrl(), this.mCfgData];
    if (!control || !row) return;
    if (isCovered(control)) {
      this.standBack();
      return;
    }
    const place = placeOf(control);
    if (control !== this.mCtrl) {
      this.RemoveLsn();
      this.mCtrl = control;
      control.addEventListener(TouchEvents.TAP, this.OnFingerTouch, this);
    } else if (place.every((value, n) => Math.abs(value - this.mRectPos[n]) <= STILL)) return;
    this.mRectPos = place;
    WndGuide2.Ins.UpdatePos(control, row);
  }

  private OnFingerTouch(): void {
    const row = this.mCfgData;
    if (!row) return;
    const report = row.sk_id === FIRST_GUIDE && FIRST_STEPS[row.sk_taskIndex];
    if (report) page.PrintPT(report);
    this.End();
  }

  private CloseGuideWnd(): void {
    WndGuide2.Ins.Close();
  }

  private RemoveLsn(): void {
    UIMgr.Ins.RemoveListener(UIEvent.ON_SHOW_WINDOW, this.OnShowWindow, this);
    this.mCtrl?.removeEventListener(TouchEvents.TAP, this.OnFingerTouch, this);
  }
}

function placeOf(control: UIComponent): number[] {
  const { x, y } = control.localToGlobal();
  return [x, y, control.width, control.height];
}

/** Whether a text field in any window has the focus. */
const isWriting = (inside: DisplayObject = UIMgr.Ins): boolean =>
  inside instanceof TextInput ? inside.hasFocus : inside.children.some((child) => isWriting(child));
