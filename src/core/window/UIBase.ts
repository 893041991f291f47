import { log } from '#core/host/log';
import { gGameAdp } from '#core/host/ZXGameAdp';
import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { ZXSkinComp } from '#core/ui/ZXSkinComp';
import { EventDispatcher, type Listener } from '#platform/events/EventDispatcher';
import { Events } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import { tapObject } from '#platform/input/TouchInput';
import { guarded } from '#platform/time/Ticker';
import { whenThere } from '#platform/time/whenThere';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { UIMgr } from './UIMgr';
import type { UISkinBase } from './UISkinBase';

/** The buttons that close the window. */
function closingParts(host: UISkinBase | undefined): EventDispatcher[] {
  return ['btnClose', 'btnReturn'].map((name) => host?.parts[name]).filter((part) => part instanceof EventDispatcher);
}

/**
 * The controller of a window. There is one instance for the whole run, accessible through `Ins`. The window manager creates its skin when
 * the window is first opened, and removes it some time after the window was closed.
 *
 * Override `OnCreateWindow` to bind controls, `OnInit` to subscribe to events, and `OnUpdateUI` to fill the controls from the model.
 * `docs/windows.md` describes how to write a window.
 */
export class UIBase<P extends Parts = NoParts> extends ZXSkinComp(Object) {
  mIsShow = false;
  mCurState = '';
  mCurSkin?: UISkinBase;
  private mSkinsIsLoaded = false;
  private readonly mShowing: { end(): void }[] = [];
  private readonly searches = new Set<() => void>();
  /** Another object for each showing. */
  private showing = {};

  /** The parts that the window declares. */
  get ui(): Ui<P> {
    return this.boundParts() as Ui<P>;
  }

  /** The window's skin host; undefined while the window is loading or hidden. */
  get curSkin(): UISkinBase | undefined {
    return this.mIsShow ? this.mCurSkin : undefined;
  }

  // ---- what windows override, in the order in which it runs

  /** Called once for each skin. Listeners that are set here exist as long as the skin. */
  OnCreateWindow(): void {}

  /** Called whenever the window is shown, and when an open window is opened again. */
  OnShowWindow(): void {
    this.OnShowPlayTw();
    this.OnInit();
    this.AskServer();
    this.OnUpdateUI();
  }

  OnShowPlayTw(): void {
    this.PlayUITween(this.ctr('sT', TweenGroup), 0);
  }

  /** Called whenever the window is shown. Subscriptions made here end when it is hidden. */
  OnInit(): void {
    if (this.curSkin) this.curSkin.visible = true;
  }

  /** Requests what the window shows. This is also called when a day has begun on the server, and after a reconnection. */
  AskServer(): void {}

  /**
   * Fills the controls. This is also called after `AskServer`, and whenever something may have changed behind the player's back, even while the
   * window has no visible skin: what he has chosen must stay.
   */
  OnUpdateUI(): void {}

  OnHideWindow(): void {
    if (this.curSkin) this.curSkin.visible = true;
  }

  /** Called instead of all of these if the window is closed before its skin is loaded, or if loading fails. */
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

  /** Sets the state of the skin. A hidden window changes to it when it is shown. The callback runs when the state has changed. */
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
   * Finds a control by a path from the window's skin: names of parts and, for lists, row numbers.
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

  /** Registers an object whose `end` is called when the window is hidden, and before it is shown again. */
  EndWithShowing(lasting: { end(): void }): void {
    this.mShowing.push(lasting);
  }

  /**
   * Returns what closes the window after a request has succeeded: `this.guard.send(request, this.thenClose())`. By then the window may have
   * been opened for something else. In this case it stays open. The same holds for `others`, which are closed with it.
   */
  thenClose(...others: readonly UIBase[]): (ok?: unknown) => void {
    const windows = [this, ...others].map((window) => ({ window, showing: window.showing }));
    return (ok: unknown = true) => {
      if (ok) for (const { window, showing } of windows) if (showing === window.showing) window.SimpleClose();
    };
  }

  /** Wraps a function so that it does nothing once the window has been closed or opened again. */
  whileShown<Args extends unknown[]>(act: (...args: Args) => unknown): (...args: Args) => void {
    const { showing } = this;
    return (...args) => void (showing === this.showing && act(...args));
  }

  /**
   * Calls `act` with what `find` returns, as soon as it returns something, and gives up when the window closes. Whatever needs a row, a skin
   * or another window waits for it in this way, and not for a time: on a slow device all of them come late. With `afterMs`, it begins to
   * look only then. Returns a function that gives up.
   *
   * ```ts
   * this.whenThere(() => rowShowing(this.ui.list, WndChapterTbl, ({ id }) => id === chapter), (row) => row.PlayUnlock());
   * ```
   */
  whenThere<T>(find: () => T | undefined | false, act: (found: T) => void, afterMs = 0): () => void {
    const giveUp = () => {
      this.searches.delete(giveUp);
      end();
    };
    const end = whenThere(
      find,
      (found: T) => {
        this.searches.delete(giveUp);
        act(found);
      },
      afterMs,
    );
    this.searches.add(giveUp);
    return giveUp;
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

  /** Whether any skin of the window was complete before, even if a later one is being loaded. */
  $IsSkinsLoaded(): boolean {
    return this.mSkinsIsLoaded;
  }

  $IsSkinShow(): boolean {
    return this.mIsShow;
  }

  /** Called when the skin of the host is complete, or when loading has failed. */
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
    // This also runs if a hook has closed the window, because the skin is used at the next opening.
    for (const part of closingParts(host)) part.addEventListener(TouchEvents.TAP, this.SimpleClose, this);
    if (this.mIsShow) UIMgr.Ins.$OnCreateComplete(host.ID);
  }

  $ForShowWindow(): void {
    this.endShowing();
    this.mIsShow = true;
    this.mCurSkin?.invalidateState();
    this.runHook(this.OnShowWindow);
  }

  /** Runs a hook. If it throws, this is logged, so that the window can still be closed and other windows keep working. */
  private runHook(hook: () => void): void {
    guarded(`window ${this.mCurSkin?.ID}`, () => hook.call(this));
  }

  $ForHideWindow(): void {
    if (!this.mIsShow) return;
    this.RemoveTw();
    this.endShowing();
    const { showing } = this;
    this.runHook(this.OnHideWindow);
    // The hook may have opened the window again.
    if (showing !== this.showing) return;
    this.RemoveAllObserver();
    this.mIsShow = false;
  }

  private endShowing(): void {
    this.showing = {};
    for (const lasting of this.mShowing) lasting.end();
    for (const giveUp of this.searches) giveUp();
  }

  $ForNeverShown(): void {
    this.runHook(this.OnNeverShown);
  }

  /** Sets the skin host. Undefined releases the current one. */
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
    this.forgetParts();
  }

  DoPartedRemoved(): void {
    const host = this.mCurSkin;
    for (const name of host?.skin?.skinParts ?? []) this.$partRemoved(name, host?.builtPart(name));
  }
}
