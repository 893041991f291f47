import type { HostCall, MiniGameFiles, MiniGameServices, MiniGameSystemInfo } from '#platform/host/miniGame/MiniGameServices';
import { onReset } from '#platform/reset';

export type { HostCall, MiniGameFiles, MiniGameSystemInfo };

/** A button that the host draws over the game. */
export interface MiniGameButton {
  show(): void;
  destroy(): void;
}

/** In display pixels. */
export interface MiniGameRect {
  left: number;
  top: number;
  width: number;
  height: number;
}

export interface MiniGameButtonOptions {
  type: 'image';
  image: string;
  style: MiniGameRect & { borderWidth?: number };
}

/** Shares the last recording. It is as wide as the host likes. */
export interface MiniGameShareButton {
  readonly style: Omit<MiniGameRect, 'width'>;
  show(): void;
  hide(): void;
}

/** WeChat's recorder of the screen. */
export interface MiniGameRecorder {
  isFrameSupported(): boolean;
  on(event: 'error' | 'abort' | 'stop', listener: (result?: { duration?: number }) => void): void;
  start(): void;
  stop(): Promise<void>;
  pause(): Promise<void>;
  resume(): Promise<void>;
  abort(): Promise<void>;
}

/** TikTok's. It ends a clip by itself after `duration` seconds. */
export interface MiniGameRecorderManager {
  onStop(listener: (result?: { videoPath?: string }) => void): void;
  start(o: { duration: number }): void;
  stop(): void;
  pause(): void;
  resume(): void;
}

/** A program of its own that alone may see the player's friends. It is sent commands, and draws into a canvas that the game can show. */
export interface OpenDataContext {
  readonly canvas?: { width: number; height: number };
  postMessage(message: { readonly command: string; readonly [field: string]: unknown }): void;
}

/** What a mini-game host publishes under one global name, as far as the client uses it. Hosts differ in what they offer. */
export interface MiniGameApi extends MiniGameServices {
  setKeepScreenOn?(options: { keepScreenOn: boolean }): void;
  env?: { USER_DATA_PATH: string };
  downloadFile?(o: { url: string; filePath: string } & HostCall<{ statusCode: number }>): void;
  createGameClubButton?(options: MiniGameButtonOptions): MiniGameButton;
  /** Leads to the customer service. */
  createContactButton?(options: MiniGameButtonOptions & HostCall & { complete?(): void }): MiniGameButton;
  getGameRecorder?(): MiniGameRecorder;
  getGameRecorderManager?(): MiniGameRecorderManager;
  createGameRecorderShareButton?(o: { style: MiniGameShareButton['style']; share: { query?: string } }): MiniGameShareButton;
  shareAppMessage?(o: { channel: 'video'; title: string; extra: { videoPath: string } } & HostCall): void;
  /** Whether the player is broadcasting the game, when that changes, and whether he can at all. */
  getGameLiveState?(): { isLive?: boolean } | undefined;
  onGameLiveStateChange?(listener: (notice: { state: string }) => void): void;
  checkGameLiveEnabled?(o: HostCall<{ isEnabled?: boolean }>): void;
  exitMiniProgram?(): void;
  /** Asks the player whether he wants messages of these kinds. */
  requestSubscribeMessage?(o: { tmplIds: readonly string[]; success?(answer: Record<string, unknown>): void }): void;
  /** The name that one host gives to its request for subscriptions. */
  subscribeAppMsg?(o: { tmplIds: readonly string[]; success?(answer: Record<string, unknown>): void }): void;
  sensitiveWordCheck?(o: { content: string } & HostCall<{ data?: { result: number; content: string } }>): void;
  /** The player's profile, for those who allow it. */
  getUserInfo?(o: HostCall<{ userInfo?: { avatarUrl?: string; nickName?: string } }>): void;
  navigateToMiniProgram?(o: { appId: string; path: string }): void;
  /** The host's message box. */
  showModal?(o: { title: string; content: string; success(answer: { confirm?: boolean }): void }): void;
  /** Called when the game's first screen is up. */
  launchSuccess?(): void;
  getOpenDataContext?(): OpenDataContext;
  /** Opens a page of one of the host's own promotions. */
  openActivity?(o: { url: string } & HostCall): void;
}

/** The global names of the hosts, in the order in which they are looked for. */
const HOST_NAMES = ['wx', 'qq', 'tt', 'bl', 'qg'] as const;
export type MiniGameHostName = (typeof HOST_NAMES)[number];

let provided: Partial<Record<MiniGameHostName, MiniGameApi>> = {};

/** Stands in for a host; for tests. */
export function useMiniGameHost(hosts: Partial<Record<MiniGameHostName, MiniGameApi>>): void {
  provided = hosts;
}

onReset(() => {
  provided = {};
});

export function miniGameHost(name: MiniGameHostName): MiniGameApi | undefined {
  return provided[name] ?? (globalThis as Partial<Record<MiniGameHostName, MiniGameApi>>)[name];
}

/** The first host that can do this. A page inside an app may have an object of a host's name that can do next to nothing. */
export function hostThatCan(operation: keyof MiniGameApi): MiniGameApi | undefined {
  return HOST_NAMES.map(miniGameHost).find((api) => api?.[operation]);
}
