import { type IUpdate, RhythmMgr } from '#core/base/RhythmMgr';
import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { scrollToStart } from '#core/ui/listFocus';
import { whenSkinLoaded } from '#core/ui/skins';
import type { DisplayObject } from '#platform/display/DisplayObject';
import type { Stage } from '#platform/display/Stage';
import type { Listener } from '#platform/events/EventDispatcher';
import { Events } from '#platform/events/GameEvent';
import { registerDefinition } from '#platform/registry';
import { GetTime } from '#platform/time/clock';
import { callLater, guarded, setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { UIEvent } from './UIEvent';
import { UISkinBase } from './UISkinBase';
import { WindowLayer } from './WindowLayer';
import { controllerOf, WND_INFO, type WND_INFO_DATA } from './WND_INFO';

/** How long a closed window keeps its skin, so that it can be opened again at once. */
const DESTROY_AFTER_MS = 30_000;
const SKIN_RETRY_MS = 3000;
/** So often a window waits for the skins of its rows and sub-views. Then it is shown without them. */
const MOST_WAITS = 5;
/** Nobody else waits longer than this for a window that does not come. */
const LONGEST_WAIT_MS = 30_000;
/** A window that is not there after this time is late. The player is told, or he would think that his tap was lost. */
const LATE_MS = 1000;
const ANIMATION_MS = 100;
const OPENING_SCALE = 0.618;

/**
 * Opens and closes all windows of the client, by their ids.
 *
 * ```ts
 * UIMgr.Ins.OpenWindow(WND.WndMail);
 * UIMgr.Ins.AddListener(UIEvent.ON_CLOSE_WINDOW, (e) => this.onClosed(e.data), this);
 * ```
 */
export class UIMgr extends WindowLayer implements IUpdate {
  static get Ins(): UIMgr {
    return singleton(this);
  }

  /** Open windows with `AddToRetOp`. Each hides the one before it. */
  private retOpCache: number[] = [];
  private keepWnds: ReadonlySet<number> = new Set();
  private backupKeepWnds: ReadonlySet<number> = new Set();
  private keepForverSkinWnds: ReadonlySet<number> = new Set();
  private notShowPayWnds: ReadonlySet<string> = new Set();
  /** When something else may have come under his finger: a window over what the player has tapped, another question, or an awaited answer. */
  changedAt = 0;
  /** The spot that the player has tapped to pay for something, until a window shows what he has got. */
  private paidSpot?: number;
  /** Whether a window is just opening the page that its tab shows. */
  private opensPage = false;
  /** The windows whose skins are loaded. They are shown before the next frame is drawn. */
  private readonly ready: (() => void)[] = [];

  Init(stage: Stage): boolean {
    RhythmMgr.Ins.Register(this);
    this.y = this.GetOffY();
    this.width = stage.stageWidth;
    this.height = stage.stageHeight;
    ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, this.OnSizeChg, this);
    return true;
  }

  /** The y position of the window area. */
  GetOffY(): number {
    return 0;
  }

  // ---- opening and closing

  /** Opens a window. Returns false if the window does not exist, is refused or is still loading. */
  override OpenWindow(id: number): boolean {
    const info = WND_INFO[id];
    if (!info) this.tell(UIEvent.ON_MISSING_WINDOW, id);
    if (!info || this.isPayRefused(id)) return false;
    this.delWndTimerLog.delete(id);
    let host = this.WndBuffer.get(id);
    if (host?.$IsLoadingSkin()) return false;
    // The launcher's dialog may still have the id that now belongs to the game's dialog.
    if (host && host.mControl !== controllerOf(info)) {
      this.drop(host);
      host = undefined;
    }
    if (host?.$HasSkin()) this.reopen(host, info);
    else this.create(id, info);
    this.tell(UIEvent.ON_OPEN_WINDOW, id);
    return true;
  }

  /** Opens a window. If it is already open, it only fills its controls again. */
  OpenRefresh(id: number): void {
    if (this.IsWndVisible(id)) this.WndBuffer.get(id)?.mControl.OnUpdateUI();
    else this.OpenWindow(id);
  }

  /**
   * Opens the window that a tab shows. It is asked for until it is there, because another tap on the same tab would not open it again.
   *
   * ```ts
   * UIMgr.Ins.OpenPage(() => page.Open(hero));
   * ```
   */
  OpenPage(open: () => void): void {
    const before = this.opensPage;
    this.opensPage = true;
    try {
      open();
    } finally {
      this.opensPage = before;
    }
  }

  private reopen(host: UISkinBase, info: WND_INFO_DATA): void {
    const { ID } = host;
    if (info.ani) this.playOpening(host);
    if (!host.mControl.$IsSkinShow()) {
      this.letAnswer(host, info);
      // A dialog tells of something else each time. A page is a place to which the player comes back.
      if (info.need_black) scrollToStart(host);
    }
    if (!this.retOpCache.includes(ID) && (this.IsTopOrBlackWnd(host) || this.isInFront(ID))) host.visible = true;
    this.place(host);
    // A window that is still shown subscribes again, too. Otherwise it would hear each event twice.
    host.mControl.RemoveAllObserver();
    host.mControl.$ForShowWindow();
    this.OnShowWindow(ID);
  }

  private create(id: number, info: WND_INFO_DATA): void {
    const failed = this.WndBuffer.get(id);
    if (failed) this.drop(failed);
    const control = controllerOf(info);
    const host = new UISkinBase(id, control, info.uiZIndex);
    host.isAwaited = this.opensPage;
    control.$SetCurSkin(host);
    if (info.ani) this.playOpening(host);
    this.WndBuffer.set(id, host);
    this.place(host);
    host.$SetLoadingSkin(true);
    this.letAnswer(host, info);
    this.loadSkins(host, info);
    const isMissed = () => this.WndBuffer.get(host.ID) === host && host.$IsLoadingSkin() && !this.opensByItself(host, info);
    setTimeOut(() => isMissed() && this.tell(UIEvent.ON_SKIN_LATE, host.ID), this, LATE_MS);
  }

  private isInFront(id: number): boolean {
    return !this.mFullScrWndID || id < this.mFullScrWndID;
  }

  /**
   * Called when a tap has paid for something. Until the next window can have been seen, the player presses nothing by going on with tapping
   * there: he would pay again, or close what he has got.
   */
  OnPaid(): void {
    this.paidSpot = this.stage?.touch.spot ?? this.paidSpot;
  }

  private letAnswer(host: UISkinBase, info: WND_INFO_DATA): void {
    const { paidSpot } = this;
    const isAnswer = paidSpot !== undefined && coversAll(info) && this.isInFront(host.ID);
    host.answers = isAnswer ? { spot: paidSpot, at: GetTime() } : undefined;
  }

  /** Whether nobody has tapped for this window. */
  private opensByItself(host: UISkinBase, info: WND_INFO_DATA): boolean {
    return info.opensByItself || this.IsKeepWnd(host.ID) || this.IsTopOrBlackWnd(host);
  }

  /** Whether another tap would not bring the window: nobody has tapped for it, it is awaited, or it shows what a payment has brought. */
  private comesByItself(host: UISkinBase, info: WND_INFO_DATA): boolean {
    return this.opensByItself(host, info) || host.isAwaited || !!host.answers;
  }

  /** Loads the skins of a window ahead, so that it is there as soon as it is opened. */
  LoadSkinsOf(id: number): void {
    const info = WND_INFO[id];
    if (info) for (const skin of skinsOf(info)) whenSkinLoaded(skin, () => {});
  }

  private loadSkins(host: UISkinBase, info: WND_INFO_DATA): void {
    const skins = skinsOf(info);
    const problems = new Map<string, string>();
    let missing = skins.size;
    for (const skin of skins)
      whenSkinLoaded(skin, (problem) => {
        if (problem) problems.set(skin, problem);
        if (--missing === 0) this.beforeNextDrawing(() => this.onSkinsLoaded(host, info, problems));
      });
  }

  /**
   * Shows a window before the next frame is drawn. This never happens within `OpenWindow`, so callers can set up the window after the call,
   * even if its skin is already loaded.
   */
  private beforeNextDrawing(show: () => void): void {
    if (!this.ready.length) callLater(this.showReady, this);
    this.ready.push(show);
  }

  /** Shows all ready windows. Windows that these open, such as the mask, are shown in the same frame. */
  private showReady(): void {
    for (let show = this.ready.shift(); show; show = this.ready.shift()) guarded('window', show);
  }

  /** `problems` has the reason for each skin that could not be loaded. */
  private onSkinsLoaded(host: UISkinBase, info: WND_INFO_DATA, problems: ReadonlyMap<string, string>): void {
    // The window was closed meanwhile. `host.ID` is current even if the window got a new id while it was loading.
    if (this.WndBuffer.get(host.ID) !== host) return;
    if (problems.size && this.goesOnWaiting(host, info, problems.has(info.skin))) {
      this.tryAgainLater(host, info, [...problems.values()].join('; '));
      return;
    }
    host.$SetLoadingSkin(false);
    if (host.answers) host.answers = { ...host.answers, at: GetTime() };
    host.problem = problems.get(info.skin) ?? '';
    if (host.problem) host.mControl.$OnCreateComplete();
    else {
      // The window can be shown without the skins of its rows, because the rows request them again.
      if (problems.size) this.$OnSkinFailed(host.ID);
      host.addEventListener(Events.SKIN_COMPLETE, host.mControl.$OnCreateComplete, host.mControl);
      host.mySkin = info.skin;
    }
  }

  /** `lacksOwn` tells whether the window lacks its own skin, or only some of its rows and sub-views. */
  private goesOnWaiting(host: UISkinBase, info: WND_INFO_DATA, lacksOwn: boolean): boolean {
    if (lacksOwn) return this.comesByItself(host, info);
    // Without waiting, the window would stay half empty when these come. Whoever has tapped for it does not wait for long.
    return host.waits++ < MOST_WAITS || this.opensByItself(host, info);
  }

  /** Retries the loading of the skins later. Until then the window counts as loading, so it keeps its data. */
  private tryAgainLater(host: UISkinBase, info: WND_INFO_DATA, problem: string): void {
    if (!host.problem) {
      log.error(`window ${host.ID} waits: ${problem}`);
      this.$OnSkinFailed(host.ID);
    }
    host.problem = problem;
    setTimeOut(() => this.WndBuffer.get(host.ID) === host && this.loadSkins(host, info), this, SKIN_RETRY_MS);
  }

  private place(host: UISkinBase): void {
    this.fit(host);
    this.addChild(host);
  }

  private fit(host: UISkinBase): void {
    host.width = this.width;
    host.height = this.height - this.GetOffY();
  }

  /** Called when the window's skin is complete. */
  $OnCreateComplete(id: number): void {
    this.OnShowWindow(id);
  }

  $OnSkinFailed(id: number): void {
    this.tell(UIEvent.ON_SKIN_FAILED, id);
  }

  private OnShowWindow(id: number): void {
    if (!this.IsWndVisible(id)) return;
    if (this.WndBuffer.get(id)?.answers?.spot === this.paidSpot) this.paidSpot = undefined;
    if (coversAll(WND_INFO[id])) this.changedAt = GetTime();
    this.OnWndShow_RetOp(id);
    this.Refresh();
    this.tell(UIEvent.ON_SHOW_WINDOW, id);
  }

  /** Closes a window, which keeps its skin for a while. Returns false only for unknown ids. */
  override CloseWindow(id: number): boolean {
    const host = this.WndBuffer.get(id);
    if (!host) return true;
    const wasLoading = host.$IsLoadingSkin();
    host.$SetLoadingSkin(false);
    if (this.delWndTimerLog.has(id) || this.isKeptClosed(host)) return true;
    const info = WND_INFO[id];
    if (!info) return false;
    // The window's own hook may close all others, which forgets what the mask and the top bar belong to.
    const { isStacked } = this;
    const wasSetAside = this.hide(host);
    if (wasLoading) host.mControl.$ForNeverShown();
    // The window's own hook may have opened it again.
    if (host.mControl.curSkin === host) return true;
    this.mWndsBackUp.delete(id);
    const touch = this.stage?.touch;
    // The result of a battle and the reveal of a hero cover the spot without a mask.
    if (coversAll(info) || touch?.isOn(host)) touch?.OnUncovered();
    if (info.ani && host.visible) this.playClosing(host);
    else this.removeChild(host);
    if (isStacked || this.isStacked || wasSetAside) this.Refresh();
    this.tell(UIEvent.ON_CLOSE_WINDOW, id);
    return true;
  }

  /** Whether the present windows need the mask, the top bar or the whole screen. */
  private get isStacked(): boolean {
    return !!(this.idBlackRelatedWnd || this.idTopRelateWnd || this.mFullScrWndID);
  }

  /** Whether the window is closed, but keeps its skin for the whole run. */
  private isKeptClosed(host: UISkinBase): boolean {
    return this.keepForverSkinWnds.has(host.ID) && host.$HasSkin() && !host.mControl.$IsSkinShow();
  }

  /** Hides a window. Returns whether a window that it had hidden becomes visible again. */
  private hide(host: UISkinBase): boolean {
    const { ID, mControl } = host;
    if (mControl.curSkin !== host) {
      host.removeEventListener(Events.SKIN_COMPLETE, mControl.$OnCreateComplete, mControl);
      this.WndBuffer.delete(ID);
      return false;
    }
    if (!this.keepForverSkinWnds.has(ID)) this.delWndTimerLog.set(ID, GetTime());
    const comesBack = this.OnWndHide_RetOp(ID);
    mControl.$ForHideWindow();
    return comesBack;
  }

  /** Called when the mask was tapped. */
  CloseBlackRelateWnd(): void {
    if (!this.IsBlackAutoNotClose) this.WndBuffer.get(this.idBlackRelatedWnd)?.mControl.SimpleClose();
  }

  /** Closes all windows except those in `except`. */
  CloseAllWindow(leaveKeepWnds = true, destroyNow = false, except: ReadonlySet<number> = new Set()): void {
    const isLeft = (id: number) => except.has(id) || (leaveKeepWnds && this.IsKeepWnd(id));
    for (const [id, host] of [...this.WndBuffer]) {
      if (isLeft(id) || (this.keepForverSkinWnds.has(id) && !host.mControl.$IsSkinShow())) continue;
      if (!this.delWndTimerLog.has(id)) this.CloseWindow(id);
    }
    if (!isLeft(this.idBlackRelatedWnd)) this.idBlackRelatedWnd = 0;
    if (!isLeft(this.idTopRelateWnd)) this.idTopRelateWnd = 0;
    if (!isLeft(this.mFullScrWndID)) this.mFullScrWndID = 0;
    this.retOpCache = this.retOpCache.filter(isLeft);
    if (destroyNow) this.DestroyClosed();
  }

  // ---- the end of a closed window

  OnUpdate(): void {
    for (const [id, closedAt] of [...this.delWndTimerLog]) if (GetTime() - closedAt >= DESTROY_AFTER_MS) this.destroy(id);
  }

  /** Destroys all closed windows now, with whatever was typed, ticked or scrolled in them. */
  DestroyClosed(): void {
    for (const id of [...this.delWndTimerLog.keys()]) this.destroy(id);
  }

  private destroy(id: number): void {
    const host = this.WndBuffer.get(id);
    this.delWndTimerLog.delete(id);
    if (host) this.drop(host);
  }

  /** Removes a skin host. Its controller may already have another one. */
  private drop(host: UISkinBase): void {
    const { ID, mControl } = host;
    if (this.WndBuffer.get(ID) === host) this.WndBuffer.delete(ID);
    Tween.removeTweens(host);
    host.parent?.removeChild(host);
    this.ani_closing.delete(ID);
    host.removeEventListener(Events.SKIN_COMPLETE, mControl.$OnCreateComplete, mControl);
    if (mControl.mCurSkin === host) {
      mControl.$ForHideWindow();
      mControl.$OnDestroy();
      mControl.$SetCurSkin(undefined);
    }
    forgetData(host);
  }

  // ---- questions

  /** Whether a window is open and had a complete skin. */
  IsWndVisible(id: number): boolean {
    const host = this.WndBuffer.get(id);
    if (!host?.visible || this.delWndTimerLog.has(id)) return false;
    // These windows keep their skin and their visibility when they are closed.
    if (this.keepForverSkinWnds.has(id) && host.$HasSkin()) return host.mControl.$IsSkinShow();
    return host.mControl.$IsSkinsLoaded();
  }

  /** Whether a window is open or about to open. Another one may hide it. */
  IsOpen(id: number): boolean {
    const host = this.WndBuffer.get(id);
    return !!host && (host.$IsLoadingSkin() || !!host.mControl.curSkin);
  }

  /** Whether a dialog is open, or any window is about to open. */
  get IsOccupied(): boolean {
    const isComing = (host: UISkinBase) => host.$IsLoadingSkin() && GetTime() - host.since < LONGEST_WAIT_MS;
    return !!this.idBlackRelatedWnd || [...this.WndBuffer.values()].some(isComing);
  }

  /** Whether a window is closed but still has its skin. */
  IsInClosed(id: number): boolean {
    return this.delWndTimerLog.has(id);
  }

  QuerySkin(id: number): UISkinBase | undefined {
    return this.WndBuffer.get(id);
  }

  QuerySkinBuffer(): ReadonlyMap<number, UISkinBase> {
    return this.WndBuffer;
  }

  IsKeepWnd(id: number): boolean {
    return this.keepWnds.has(id);
  }

  IsIOSPayRejectWnd(id: number): boolean {
    const info = WND_INFO[id];
    return !info || this.notShowPayWnds.has(info.skin);
  }

  private isPayRefused(id: number): boolean {
    const data = gGameAdp.GetData();
    return (data.IsIOSPayClose() || data.IsPFClosePay()) && this.IsIOSPayRejectWnd(id);
  }

  // ---- settings; each replaces the whole list

  /** Sets the windows that stay open when all others are closed or backed up. */
  SetKeepWnds(ids: readonly number[]): void {
    this.keepWnds = new Set(ids);
  }

  SetBackupKeepWnds(ids: readonly number[]): void {
    this.backupKeepWnds = new Set(ids);
  }

  SetFullScrKeepWnds(ids: readonly number[]): void {
    this.fullScrKeepWnds = new Set(ids);
  }

  /** Sets the windows that keep their skin for the whole run. */
  SetForverSkinWnds(ids: readonly number[] = []): void {
    this.keepForverSkinWnds = new Set(ids);
  }

  /** Sets the skins of the windows that cannot be opened while payment is closed. */
  SetNotShowPayWnds(skins: readonly string[]): void {
    this.notShowPayWnds = new Set(skins);
  }

  // ---- hiding all windows for a while

  /** Hides all windows and returns their ids. */
  BackUpAllCurWnds(): number[] {
    this.mWndsBackUp = new Map(
      [...this.WndBuffer].filter(([id]) => !this.backupKeepWnds.has(id) && !this.delWndTimerLog.has(id) && !this.keepWnds.has(id)),
    );
    for (const host of this.mWndsBackUp.values()) host.visible = false;
    return [...this.mWndsBackUp.keys()];
  }

  /** Forgets which windows were hidden. They stay hidden until the next stacking pass. */
  ClearBackUpWnds(): number[] {
    const ids = [...this.mWndsBackUp.keys()];
    this.mWndsBackUp = new Map();
    return ids;
  }

  CloseBackUpWnds(): void {
    for (const id of this.ClearBackUpWnds()) this.CloseWindow(id);
  }

  RecoverAllWnds(): number[] {
    for (const host of this.mWndsBackUp.values()) host.visible = true;
    this.Refresh();
    return this.ClearBackUpWnds();
  }

  SetWndVisible(id: number, visible: boolean): boolean {
    const host = this.WndBuffer.get(id);
    if (!host) return false;
    host.visible = visible;
    this.Refresh();
    return true;
  }

  // ---- windows that set aside the one they were opened from

  protected override isSetAside(id: number): boolean {
    const at = this.retOpCache.indexOf(id);
    return at >= 0 && at < this.retOpCache.length - 1;
  }

  /** Returns the id of the window that is now hidden behind the new one, or 0. */
  private OnWndShow_RetOp(id: number): number {
    if (!WND_INFO[id]?.AddToRetOp || this.retOpCache.includes(id)) return 0;
    const below = this.retOpCache[this.retOpCache.length - 1] ?? 0;
    this.retOpCache.push(id);
    return below;
  }

  /** Returns whether a hidden window becomes visible again. */
  private OnWndHide_RetOp(id: number): boolean {
    const at = this.retOpCache.indexOf(id);
    if (at < 0) return false;
    const wasLast = at === this.retOpCache.length - 1;
    this.retOpCache.splice(at, 1);
    return wasLast && at > 0;
  }

  // ---- new ids

  /** Called when the game takes over the launcher's windows. Windows that are open or loading continue under their new ids. */
  ReflectWnds(oldIds: readonly number[], newIds: readonly number[]): void {
    if (oldIds.length !== newIds.length) return;
    const renamed = new Map(oldIds.map((old, i) => [old, newIds[i]]));
    const rename = (id: number) => renamed.get(id) ?? id;
    // Closed windows are destroyed now. Otherwise their destruction could later hit an open window with the same id.
    this.DestroyClosed();
    const hosts = [...this.WndBuffer.values()];
    this.WndBuffer.clear();
    for (const host of hosts) {
      if (renamed.has(host.ID)) host.SetUIZIndex((host.ID = rename(host.ID)));
      this.WndBuffer.set(host.ID, host);
    }
    this.idBlackRelatedWnd = rename(this.idBlackRelatedWnd);
    this.idTopRelateWnd = rename(this.idTopRelateWnd);
    this.mFullScrWndID = rename(this.mFullScrWndID);
    this.Refresh();
  }

  // ---- animations

  private playOpening(host: UISkinBase): void {
    const [x, y] = [this.width / 2, this.height / 2];
    Tween.removeTweens(host);
    this.ani_closing.delete(host.ID);
    Object.assign(host, { alpha: 1, scaleX: OPENING_SCALE, scaleY: OPENING_SCALE, anchorOffsetX: x, anchorOffsetY: y, x, y });
    Tween.get(host).to({ scaleX: 1, scaleY: 1 }, ANIMATION_MS);
  }

  private playClosing(host: UISkinBase): void {
    Tween.removeTweens(host);
    host.alpha = 1;
    this.ani_closing.add(host.ID);
    Tween.get(host)
      .to({ alpha: 0 }, ANIMATION_MS)
      .call(() => {
        this.ani_closing.delete(host.ID);
        this.removeChild(host);
      });
  }

  // ---- events

  AddListener(name: string, cb: Listener, owner?: unknown): void {
    this.addEventListener(name, cb, owner);
  }

  RemoveListener(name: string, cb: Listener, owner?: unknown): void {
    this.removeEventListener(name, cb, owner);
  }

  private tell(name: string, id: number): void {
    if (id !== WND_INFO.TopID && id !== WND_INFO.BlackID) this.emit(name, id);
  }

  OnSizeChg(): void {
    const { stage } = this;
    if (!stage) return;
    this.width = stage.stageWidth;
    this.height = stage.stageHeight;
    for (const [id, host] of this.WndBuffer) if (!this.delWndTimerLog.has(id)) this.fit(host);
  }
}

/** Whether a window leaves nothing to tap behind it. */
const coversAll = (info: WND_INFO_DATA | undefined): boolean => !!info?.need_black || !!info?.fullScr;

const skinsOf = ({ skin, needSkins = [] }: WND_INFO_DATA): Set<string> => new Set([skin, ...needSkins]);

/** Removes the data from all lists, because a collection that still exists would keep the lists in memory. */
function forgetData(object: DisplayObject): void {
  if (object instanceof DataGroup) object.dataProvider = undefined;
  for (const child of object.children) forgetData(child);
}

registerDefinition('zx.core.UIMgr', UIMgr);
