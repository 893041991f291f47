import { log } from './log';

/**
 * What the launcher calls in the game, and the framework in either of them. The classes here do what is right
 * without a launcher; the launcher and then the game put their own in their place.
 */

export class LifeAdp {
  lifecycle_onPause(): void {}
  lifecycle_onResume(): void {}
}

export class UIAdp {
  UI_partAdded(_name: string, _control: unknown): void {}
  UI_partRemoved(_name: string, _control: unknown): void {}
  UI_ctrlVisible(_control: unknown, _visible: boolean, _inLayout?: boolean): void {}
  /** The game gives the launcher's windows ids of its own. */
  ReflectLoginWnd(): void {}
  /** From now on somebody wants to know when a window covers the screen. */
  InitFullScrLsn(): void {}
}

export class LoginAdp {
  /** False when there is no server to connect to. */
  ConnectServer(): boolean {
    return true;
  }
  OnConnectServerTimeout(): void {}
  /** Fetches what the player's own first screen shows, and calls `done` whether or not that has come. */
  LoadFirstScreen(done: () => void): void {
    done();
  }
  OnLoadingEnd(): void {
    log.Print('unexpect OnLoadingEnd');
  }
}

/** A table of texts by id. */
export interface TextTable {
  Get(id: number): string;
  Format(id: number, ...values: unknown[]): string;
}

const noTexts: TextTable = { Get: (id) => `ERROR ${id}`, Format: (id) => `ERROR ${id}` };
let launcherTexts = () => noTexts;

/** Names the texts that are read until the game brings its own. */
export function setLauncherTexts(table: () => TextTable): void {
  launcherTexts = table;
}

/** The road between login and game. The launcher's own steps are in `LauncherLogicAdp`. */
export class LogicAdp {
  strGet(id: number): string {
    return launcherTexts().Get(id);
  }
  strFormat(id: number, ...values: unknown[]): string {
    return launcherTexts().Format(id, ...values);
  }
  /** The game takes over; once a run. */
  InitGame(): void {}
  /** The player returns to the login: forget everything that belongs to the account. */
  OnReloginClearData(): void {}
  /** Called when everything for the login is loaded. */
  RelEnterGame(): void {}
  OpenSDKLogin(_reopen = false): void {}
  OnLogout_AccRelOut(): boolean {
    return false;
  }
  /** Whether leaving the game also logs the channel account out. */
  OnLogoutRelOut(): boolean {
    return this.OnLogout_AccRelOut();
  }
  /** Called when the channel has logged the account out. */
  SDKOnLogout(): void {}
  ReOpenLoginWnd(_reopenSDK = true, _autoBegin = false): void {}
  OnRelogin(): void {}
}

/** `bDo` tells whether the game dealt with it; the caller falls back on its own answer when it did not. */
export interface SDKAnswer {
  bDo: boolean;
  ret: unknown;
}

export interface SubscriptionRequest {
  tmplIds: readonly string[];
  success?(answer: Record<string, unknown>): void;
}

export class SDKAdp {
  onShareCB(_type: unknown, _success: boolean): void {}
  /** Gets what the channel reports: whether the payment failed, and its order. */
  onPaySuc(_failed: unknown, _order: unknown): void {}
  /** The player follows the game on the channel now. */
  onFocusCB(): void {}
  GetData(_key: string): SDKAnswer {
    return { bDo: false, ret: null };
  }
  TakeAction(_action: string, _param?: unknown): SDKAnswer {
    return { bDo: false, ret: false };
  }

  // What the game's own windows ask for.

  /** Called once, when the player shares next. */
  AddShareCB(_callback: () => void): void {}
  /** Whether the game server hears of the next share. */
  SetShareNotifySer(_tell: boolean): void {}
  /** The player is in the game: what he has shared or followed before counts now. */
  CheckGetShareGift(): void {}
  /** Asks the player whether the host may send him messages; none where the host sends none. */
  get subscribeAppMsg(): ((request: SubscriptionRequest, answered?: (answer: unknown) => void) => void) | undefined {
    return undefined;
  }
  /** Whether the channel has a message of this kind, counted from 1. */
  DoSubType(_type: number): boolean {
    return false;
  }
}
