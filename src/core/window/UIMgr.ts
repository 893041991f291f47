import { type IUpdate, RhythmMgr } from '#core/base/RhythmMgr';
import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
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

/** How long a closed window keeps its skin, so that it opens again at once. */
const DESTROY_AFTER_MS = 30_000;
const SKIN_RETRY_MS = 3000;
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

  /** Windows of which each hides the one before it. */
  private retOpCache: number[] = [];
  private keepWnds: ReadonlySet<number> = new Set();
  private backupKeepWnds: ReadonlySet<number> = new Set();
  private keepForverSkinWnds: ReadonlySet<number> = new Set();
  private notShowPayWnds: ReadonlySet<string> = new Set();
  /** Windows whose skins are loaded, to be shown before the next drawing. */
  private readonly ready: (() => void)[] = [];

  Init(stage: Stage): boolean {
    RhythmMgr.Ins.Register(this);
    this.y = this.GetOffY();
    this.width = stage.stageWidth;
    this.height = stage.stageHeight;
    ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, this.OnSizeChg, this);
    return true;
  }

  /** Where the window area begins. */
  GetOffY(): number {
    return 0;
  }

  // ---- opening and closing

  /** False when there is no such window, when it is refused, and while its skin is still loading. */
  override OpenWindow(id: number): boolean {
    const info = WND_INFO[id];
    if (!info) this.tell(UIEvent.ON_MISSING_WINDOW, id);
    if (!info || this.isPayRefused(id)) return false;
    this.delWndTimerLog.delete(id);
    let host = this.WndBuffer.get(id);
    if (host?.$IsLoadingSkin()) return false;
    // The launcher's dialog may stand under the id that now belongs to the game's.
    if (host && host.mControl !== controllerOf(info)) {
      this.drop(host);
      host = undefined;
    }
    if (host?.$HasSkin()) this.reopen(host, info);
    else this.create(id, info);
    this.tell(UIEvent.ON_OPEN_WINDOW, id);
    return true;
  }

  /** An open window only fills its controls anew. */
  OpenRefresh(id: number): void {
    if (this.IsWndVisible(id)) this.WndBuffer.get(id)?.mControl.OnUpdateUI();
    else this.OpenWindow(id);
  }

  private reopen(host: UISkinBase, info: WND_INFO_DATA): void {
    const { ID } = host;
    if (info.ani) this.playOpening(host);
    const isSpecial = this.IsTopOrBlackWnd(host);
    if (!this.retOpCache.includes(ID) && (isSpecial || !this.mFullScrWndID || ID < this.mFullScrWndID)) host.visible = true;
    this.place(host);
    host.mControl.$ForShowWindow();
    this.OnShowWindow(ID);
  }

  private create(id: number, info: WND_INFO_DATA): void {
    const failed = this.WndBuffer.get(id);
    if (failed) this.drop(failed);
    const control = controllerOf(info);
    const host = new UISkinBase(id, control, info.uiZIndex);
    control.$SetCurSkin(host);
    if (info.ani) this.playOpening(host);
    this.WndBuffer.set(id, host);
    this.place(host);
    host.$SetLoadingSkin(true);
    this.loadSkins(host, info);
  }

  private loadSkins(host: UISkinBase, info: WND_INFO_DATA): void {
    const skins = new Set([info.skin, ...(info.needSkins ?? [])]);
    const problems = new Map<string, string>();
    let missing = skins.size;
    for (const skin of skins)
      whenSkinLoaded(skin, (problem) => {
        if (problem) problems.set(skin, problem);
        if (--missing === 0) this.beforeNextDrawing(() => this.onSkinsLoaded(host, info, problems));
      });
  }

  /** Never within `OpenWindow`, so that its caller can go on setting up the window whether or not the skin is loaded. */
  private beforeNextDrawing(show: () => void): void {
    if (!this.ready.length) callLater(this.showReady, this);
    this.ready.push(show);
  }

  /** A window may open others as it shows, its mask for one: they come in the same frame. */
  private showReady(): void {
    for (let show = this.ready.shift(); show; show = this.ready.shift()) guarded('window', show);
  }

  /** `problems` says by skin why it has not come. */
  private onSkinsLoaded(host: UISkinBase, info: WND_INFO_DATA, problems: ReadonlyMap<string, string>): void {
    // Closed meanwhile. A window that was renumbered while it loaded stands under its new id.
    if (this.WndBuffer.get(host.ID) !== host) return;
    const opensByItself = info.opensByItself || this.IsKeepWnd(host.ID) || this.IsTopOrBlackWnd(host);
    if (problems.size && opensByItself) {
      this.tryAgainLater(host, info, [...problems.values()].join('; '));
      return;
    }
    host.$SetLoadingSkin(false);
    host.problem = problems.get(info.skin) ?? '';
    if (host.problem) host.mControl.$OnCreateComplete();
    else {
      // The window can show without its rows' skins, and the rows ask for them again.
      if (problems.size) this.$OnSkinFailed(host.ID);
      host.addEventListener(Events.SKIN_COMPLETE, host.mControl.$OnCreateComplete, host.mControl);
      host.mySkin = info.skin;
    }
  }

  /** The window counts as loading meanwhile, so it keeps what it was handed to show. */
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

  /** Called when the controller has found its skin complete. */
  $OnCreateComplete(id: number): void {
    this.OnShowWindow(id);
  }

  $OnSkinFailed(id: number): void {
    this.tell(UIEvent.ON_SKIN_FAILED, id);
  }

  private OnShowWindow(id: number): void {
    if (!this.IsWndVisible(id)) return;
    this.OnWndShow_RetOp(id);
    this.Refresh();
    this.tell(UIEvent.ON_SHOW_WINDOW, id);
  }

  /** The window keeps its skin for a while. False only for ids that no window has. */
  override CloseWindow(id: number): boolean {
    const host = this.WndBuffer.get(id);
    if (!host) return true;
    const wasLoading = host.$IsLoadingSkin();
    host.$SetLoadingSkin(false);
    if (this.delWndTimerLog.has(id)) return true;
    const info = WND_INFO[id];
    if (!info) return false;
    const wasSetAside = this.hide(host);
    if (wasLoading) host.mControl.$ForNeverShown();
    this.mWndsBackUp.delete(id);
    if (info.ani && host.visible) this.playClosing(host);
    else this.removeChild(host);
    if (this.idBlackRelatedWnd || this.idTopRelateWnd || this.mFullScrWndID || wasSetAside) this.Refresh();
    this.tell(UIEvent.ON_CLOSE_WINDOW, id);
    return true;
  }

  /** Returns whether a window that was set aside for this one comes back. */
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

  /** `except` names windows that are left alone whatever else is asked. */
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
    if (destroyNow) for (const id of [...this.delWndTimerLog.keys()]) this.destroy(id);
  }

  // ---- the end of a closed window

  OnUpdate(): void {
    for (const [id, closedAt] of [...this.delWndTimerLog]) if (GetTime() - closedAt >= DESTROY_AFTER_MS) this.destroy(id);
  }

  private destroy(id: number): void {
    const host = this.WndBuffer.get(id);
    this.delWndTimerLog.delete(id);
    if (host) this.drop(host);
  }

  /** Takes a skin host out of the game. Its controller may have another one by now. */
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

  /** Open, and its controller has had a skin. */
  IsWndVisible(id: number): boolean {
    const host = this.WndBuffer.get(id);
    if (!host?.visible || this.delWndTimerLog.has(id)) return false;
    // These stay as they were when they were closed.
    if (this.keepForverSkinWnds.has(id) && host.$HasSkin()) return host.mControl.$IsSkinShow();
    return host.mControl.$IsSkinsLoaded();
  }

  /** Closed, and still keeping its skin. */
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

  /** Windows that stay when all others are closed or backed up. */
  SetKeepWnds(ids: readonly number[]): void {
    this.keepWnds = new Set(ids);
  }

  SetBackupKeepWnds(ids: readonly number[]): void {
    this.backupKeepWnds = new Set(ids);
  }

  SetFullScrKeepWnds(ids: readonly number[]): void {
    this.fullScrKeepWnds = new Set(ids);
  }

  /** Windows that keep their skin for the whole run. */
  SetForverSkinWnds(ids: readonly number[] = []): void {
    this.keepForverSkinWnds = new Set(ids);
  }

  /** Skins of windows that are refused while payment is closed. */
  SetNotShowPayWnds(skins: readonly string[]): void {
    this.notShowPayWnds = new Set(skins);
  }

  // ---- hiding all windows for a while

  /** Returns the ids hidden. */
  BackUpAllCurWnds(): number[] {
    this.mWndsBackUp = new Map(
      [...this.WndBuffer].filter(([id]) => !this.backupKeepWnds.has(id) && !this.delWndTimerLog.has(id) && !this.keepWnds.has(id)),
    );
    for (const host of this.mWndsBackUp.values()) host.visible = false;
    return [...this.mWndsBackUp.keys()];
  }

  /** Forgets which windows were hidden; they stay so until the next stacking pass. */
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

  /** Returns the window that is set aside now, or 0. */
  private OnWndShow_RetOp(id: number): number {
    if (!WND_INFO[id]?.AddToRetOp || this.retOpCache.includes(id)) return 0;
    const below = this.retOpCache[this.retOpCache.length - 1] ?? 0;
    this.retOpCache.push(id);
    return below;
  }

  /** Returns whether a window comes back. */
  private OnWndHide_RetOp(id: number): boolean {
    const at = this.retOpCache.indexOf(id);
    if (at < 0) return false;
    const wasLast = at === this.retOpCache.length - 1;
    this.retOpCache.splice(at, 1);
    return wasLast && at > 0;
  }

  // ---- new ids

  /** The game takes over the launcher's windows: those that are open or loading go on under their new ids. */
  ReflectWnds(oldIds: readonly number[], newIds: readonly number[]): void {
    if (oldIds.length !== newIds.length) return;
    const renamed = new Map(oldIds.map((old, i) => [old, newIds[i]]));
    const rename = (id: number) => renamed.get(id) ?? id;
    // A closed window has nothing to lose, and its destruction must not fall due under an id that is open again by then.
    for (const id of [...this.delWndTimerLog.keys()]) this.destroy(id);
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

/** A collection that lives on must not hold the lists of a window that is gone. */
function forgetData(object: DisplayObject): void {
  if (object instanceof DataGroup) object.dataProvider = undefined;
  for (const child of object.children) forgetData(child);
}

registerDefinition('zx.core.UIMgr', UIMgr);
