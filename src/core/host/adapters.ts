/**
 * The functions of the game that the launcher calls, and those of both that the framework calls. The classes here are the defaults without
 * a launcher. First the launcher and later the game replace them.
 */

import { log } from './log';

export class LifeAdp {
  lifecycle_onPause(): void {}
  lifecycle_onResume(): void {}
}

export class UIAdp {
  UI_partAdded(_name: string, _control: unknown): void {}
  UI_partRemoved(_name: string, _control: unknown): void {}
  UI_ctrlVisible(_control: unknown, _visible: boolean, _inLayout?: boolean): void {}
  /** Called when the game gives the launcher's windows new ids. */
  ReflectLoginWnd(): void {}
  /** Lets the game listen for windows that cover the screen. */
  InitFullScrLsn(): void {}
}

export class LoginAdp {
  /** Returns false if there is no server to connect to. */
  ConnectServer(): boolean {
    return true;
  }
  OnConnectServerTimeout(): void {}
  /** Reads the game's tables, whose archive is loaded. Only the first call does anything. */
  ReadTables(): void {}
  /** Loads the content of the player's first screen. `done` is called even if this fails. */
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

/** Sets the texts that are used until the game has its own. */
export function setLauncherTexts(table: () => TextTable): void {
  launcherTexts = table;
}

/** The steps between login and game. `LauncherLogicAdp` has those of the launcher. */
export class LogicAdp {
  strGet(id: number): string {
    return launcherTexts().Get(id);
  }
  strFormat(id: number, ...values: unknown[]): string {
    return launcherTexts().Format(id, ...values);
  }
  /** Called once in each run, when the game replaces the launcher. */
  InitGame(): void {}
  /** Called when the player returns to the login. All data of the account must be removed. */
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

/** The answer to a call. If `bDo` is false, the game has not handled it, and the caller uses its own default. */
export interface SDKAnswer {
  bDo: boolean;
  ret: unknown;
}

export interface SubscriptionRequest {
  tmplIds: string[];
  success?(answer: Record<string, unknown>): void;
}

export class SDKAdp {
  onShareCB(_type: unknown, _success: boolean): void {}
  /** Called with the channel's report about a payment: whether it has failed, and the order. */
  onPaySuc(_failed: unknown, _order: unknown): void {}
  /** Called when the player has started to follow the game on the channel. */
  onFocusCB(): void {}
  GetData(_key: string): SDKAnswer {
    return { bDo: false, ret: null };
  }
  TakeAction(_action: string, _param?: unknown): SDKAnswer {
    return { bDo: false, ret: false };
  }

  // The following members are used by the game's own windows.

  /** Registers a callback for the next time that the player shares. */
  AddShareCB(_callback: () => void): void {}
  /** Sets whether the next share is reported to the game server. */
  SetShareNotifySer(_tell: boolean): void {}
  /** Called when the player has entered the game. Earlier shares and follows count from now on. */
  CheckGetShareGift(): void {}
  /** Asks the player for permission to send him messages. Undefined if the host cannot send any. */
  get subscribeAppMsg(): ((request: SubscriptionRequest, answered?: (answer: unknown) => void) => void) | undefined {
    return undefined;
  }
  /** Whether the channel has a message of this kind. The first kind is 1. */
  DoSubType(_type: number): boolean {
    return false;
  }
}
