import { log } from '#core/host/log';
import { gGameAdp } from '#core/host/ZXGameAdp';
import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { ZXSkinComp } from '#core/ui/ZXSkinComp';
import { EventDispatcher, type Listener } from '#platform/events/EventDispatcher';
import { Events } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import { tapObject } from '#platform/input/TouchInput';
import { guarded } from '#platform/time/Ticker';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { UIMgr } from './UIMgr';
import type { UISkinBase } from './UISkinBase';

/** The parts that close their window. */
function closingParts(host: UISkinBase | undefined): EventDispatcher[] {
  return ['btnClose', 'btnReturn'].map((name) => host?.parts[name]).filter((part) => part instanceof EventDispatcher);
}

/**
 * The controller of a window: one for the whole run, reached through `Ins`. The window manager makes its skin when the window
 * is first opened and drops it some time after it was closed.
 *
 * Override `OnCreateWindow` to bind controls, `OnInit` to subscribe to events, `OnUpdateUI` to fill the controls from the
 * model. How a window is written from end to end: `docs/windows.md`.
 */
export class UIBase<P extends Parts = NoParts> extends ZXSkinComp(Object) {
  mIsShow = false;
  mCurState = '';
  mCurSkin?: UISkinBase;
  private mSkinsIsLoaded = false;
  private readonly mShowing: { end(): void }[] = [];

  /** The parts that the window declares. */
  get ui(): Ui<P> {
    return this.boundParts() as Ui<P>;
  }

  /** The window's skin host; none while it is loading or hidden. */
  get curSkin(): UISkinBase | undefined {
    return this.mIsShow ? this.mCurSkin : undefined;
  }

  // ---- what windows override, in the order in which it runs

  /** Once a skin: listeners set here live as long as the skin. */
  OnCreateWindow(): void {}

  /** At every show, also when an open window is opened again. */
  OnShowWindow(): void {
    this.OnShowPlayTw();
    this.OnInit();
    this.OnUpdateUI();
  }

  OnShowPlayTw(): void {
    this.PlayUITween(this.ctr('sT', TweenGroup), 0);
  }

  /** Subscriptions made here are dropped when the window hides. */
  OnInit(): void {
    if (this.curSkin) this.curSkin.visible = true;
  }

  /** Fills the controls. May also be called while there is no skin to be seen. */
  OnUpdateUI(): void {}

  OnHideWindow(): void {
    if (this.curSkin) this.curSkin.visible = true;
  }

  /** In place of all of these, when the window is closed before its skin has come, or the skin does not come. */
  OnNeverShown(): void {}

  OnSkinChange(): void {}

  $partAdded(name: string, part: unknown): void {
    gGameAdp.GetUIAdp().UI_partAdded(name, part);
  }

  $partRemoved(name: string, part: unknown): void {
    gGameAdp.GetUIAdp().UI_partRemoved(name, part);
  }

  // ---- what windows use

  SimpleClose(): void {
    if (this.curSkin) UIMgr.Ins.CloseWindow(this.curSkin.ID);
  }

  /** Asks for a state of the skin; a hidden window takes it on when it is shown. The callback hears when the state is in force. */
  setCurState(state: string, changed?: Listener): void {
    if (!this.mCurSkin) return;
    this.mCurState = state;
    if (!this.mIsShow) return;
    if (changed) this.mCurSkin.once(Events.STATE_CHANGE, changed, this);
    this.mCurSkin.invalidateState();
  }

  $getCurState(): string {
    return this.mCurState;
  }

  /**
   * Finds a control by steps from the window's skin: a part's name, or at a list the number of a row.
   *
   * ```ts
   * WndMail.Ins.GetTouchCtrl('list', 2, 'btnTake');
   * ```
   */
  GetTouchCtrl(...steps: (string | number)[]): UIComponent | undefined {
    let at: unknown = this.curSkin;
    for (const step of steps) {
      if (step === '') continue;
      if (at instanceof DataGroup) at = at.getVirtualElementAt(Number(step));
      else at = (at as { parts?: Record<string, unknown> } | undefined)?.parts?.[step];
    }
    return at instanceof UIComponent ? at : undefined;
  }

  TouchCtrl(...steps: (string | number)[]): boolean {
    const control = this.GetTouchCtrl(...steps);
    if (control) tapObject(control);
    return !!control;
  }

  /** Has something end whenever the window hides, and before it is shown again. */
  EndWithShowing(lasting: { end(): void }): void {
    this.mShowing.push(lasting);
  }

  RemoveTw(): void {
    this.mCompMgr?.StopAllUITweens();
  }

  RemoveAllObserver(): void {
    this.mCompMgr?.RemoveAllObserver();
  }

  // ---- what the window manager calls

  SetLoadedSkins(): void {
    this.mSkinsIsLoaded = true;
  }

  /** True once any skin of the window has been complete, also while a later one loads. */
  $IsSkinsLoaded(): boolean {
    return this.mSkinsIsLoaded;
  }

  $IsSkinShow(): boolean {
    return this.mIsShow;
  }

  /** Called when the skin host has got its skin, or has found that there is none. */
  $OnCreateComplete(): void {
    const host = this.mCurSkin;
    if (!host?.$HasSkin()) {
      if (host) log.error(`${host.ID} skin设置为空${host.problem && `: ${host.problem}`}`);
      this.$ForNeverShown();
      if (host) UIMgr.Ins.$OnSkinFailed(host.ID);
      return;
    }
    host.removeEventListener(Events.SKIN_COMPLETE, this.$OnCreateComplete, this);
    this.SetLoadedSkins();
    this.mIsShow = true;
    this.initDeclaredLists();
    this.runHook(this.OnCreateWindow);
    if (this.mIsShow) this.$ForShowWindow();
    // Even if a hook has closed the window again: its skin is used at the next opening.
    for (const part of closingParts(host)) part.addEventListener(TouchEvents.TAP, this.SimpleClose, this);
    if (this.mIsShow) UIMgr.Ins.$OnCreateComplete(host.ID);
  }

  $ForShowWindow(): void {
    this.endShowing();
    this.mIsShow = true;
    this.mCurSkin?.invalidateState();
    this.runHook(this.OnShowWindow);
  }

  /** A hook that fails is logged. The window must still be closable, and the others around it in order. */
  private runHook(hook: () => void): void {
    guarded(`window ${this.mCurSkin?.ID}`, () => hook.call(this));
  }

  $ForHideWindow(): void {
    if (!this.mIsShow) return;
    this.RemoveTw();
    this.endShowing();
    this.runHook(this.OnHideWindow);
    this.RemoveAllObserver();
    this.mIsShow = false;
  }

  private endShowing(): void {
    for (const lasting of this.mShowing) lasting.end();
  }

  $ForNeverShown(): void {
    this.runHook(this.OnNeverShown);
  }

  /** Binds a skin host; none lets go of the one before. */
  $SetCurSkin(host: UISkinBase | undefined): void {
    if (!host && this.mCurSkin) {
      this.DoPartedRemoved();
      this.mIsShow = false;
    }
    this.mCurSkin = host;
  }

  $OnDestroy(): void {
    for (const part of closingParts(this.mCurSkin)) part.removeEventListener(TouchEvents.TAP, this.SimpleClose, this);
    this.mCompMgr?.RemoveAllCtrlLsns();
    this.mCompMgr?.DestoryTbl(this.mCurSkin);
    this.releaseCompMgr();
  }

  DoPartedRemoved(): void {
    const host = this.mCurSkin;
    for (const name of host?.skin?.skinParts ?? []) this.$partRemoved(name, host?.parts[name]);
  }
}
