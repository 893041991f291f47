import type {
  HostCall,
  MiniGameFileStats,
  MiniGameFiles,
  MiniGameServices,
  MiniGameSystemInfo,
} from '#platform/host/miniGame/MiniGameServices';
import { onReset } from '#platform/reset';

export type { HostCall, MiniGameFileStats, MiniGameFiles, MiniGameSystemInfo };

/** A button that the host draws over the game. */
export interface MiniGameButton {
  show(): void;
  destroy(): void;
}

/** A rectangle in display pixels. */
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

/** What WeChat shares of the last recording: from when to when, in ms. These parts must not be longer than a minute together. */
export interface MiniGameClip {
  query?: string;
  /** The path of a packaged piece of music; empty for none. */
  bgm: string;
  timeRange: number[][];
}

/** The button that shares the last recording. The host decides its width. */
export interface MiniGameShareButton {
  readonly style: Partial<Omit<MiniGameRect, 'width'>>;
  /** A later recording needs a new one. */
  share: Partial<MiniGameClip>;
  show(): void;
  hide(): void;
}

/** WeChat's recorder of the screen. */
export interface MiniGameRecorder {
  isFrameSupported(): boolean;
  on(event: 'error' | 'abort' | 'stop', listener: (result?: { duration?: number }) => void): void;
  start(o: object): void;
  stop(): Promise<void>;
  pause(): Promise<void>;
  resume(): Promise<void>;
  abort(): Promise<void>;
}

/** TikTok's recorder of the screen. It ends a clip after `duration` seconds. */
export interface MiniGameRecorderManager {
  onStop(listener: (result?: { videoPath?: string }) => void): void;
  start(o: { duration: number }): void;
  stop(): void;
  pause(): void;
  resume(): void;
}

/** A separate program that has access to the player's friends. It receives commands, and draws into a canvas that the game can show. */
export interface OpenDataContext {
  readonly canvas?: { width: number; height: number };
  postMessage(message: { readonly command: string; readonly [field: string]: unknown }): void;
}

/** The functions of a mini-game host that the client uses. They are members of one global object. Not every host has all of them. */
export interface MiniGameApi extends MiniGameServices {
  setKeepScreenOn?(options: { keepScreenOn: boolean }): void;
  env?: { USER_DATA_PATH: string };
  /** TikTok ignores `filePath`, and returns where it has put the file. */
  downloadFile?(o: { url: string; filePath: string } & HostCall<{ statusCode: number; tempFilePath?: string }>): void;
  createGameClubButton?(options: MiniGameButtonOptions): MiniGameButton;
  /** Creates a button that opens the customer service. */
  createContactButton?(options: MiniGameButtonOptions & HostCall & { complete?(): void }): MiniGameButton;
  getGameRecorder?(): MiniGameRecorder;
  getGameRecorderManager?(): MiniGameRecorderManager;
  createGameRecorderShareButton?(o: { style: Omit<MiniGameRect, 'width'>; share: MiniGameClip }): MiniGameShareButton;
  shareAppMessage?(o: { channel: 'video'; title: string; extra: { videoPath: string } } & HostCall): void;
  /** These functions tell whether the player is streaming the game, when this changes, and whether he can stream at all. */
  getGameLiveState?(): { isLive?: boolean } | undefined;
  onGameLiveStateChange?(listener: (notice: { state: string }) => void): void;
  checkGameLiveEnabled?(o: HostCall<{ isEnabled?: boolean }>): void;
  exitMiniProgram?(o: object): void;
  /** Asks the player whether he wants messages of these kinds. */
  requestSubscribeMessage?(o: { tmplIds: string[]; success?(answer: Record<string, unknown>): void }): void;
  /** The same on QQ. `subscribe` must be true, or the player would be asked nothing. */
  subscribeAppMsg?(o: { tmplIds: string[]; subscribe: true; success?(answer: Record<string, unknown>): void }): void;
  sensitiveWordCheck?(o: { content: string } & HostCall<{ data?: { result: number; content: string } }>): void;
  /** The player's profile, if he allows it. */
  getUserInfo?(o: HostCall<{ userInfo?: { avatarUrl?: string; nickName?: string } }>): void;
  navigateToMiniProgram?(o: { appId: string; path: string }): void;
  /** The host's message box. */
  showModal?(o: { title: string; content: string; success(answer: { confirm?: boolean }): void }): void;
  /** Must be called when the first screen of the game is visible. */
  launchSuccess?(): void;
  getOpenDataContext?(): OpenDataContext;
  /** Opens a page of one of the host's own promotions. */
  openActivity?(o: { url: string } & HostCall): void;
}

/** The global names of the hosts, in the order in which the client looks for them. */
const HOST_NAMES = ['wx', 'qq', 'tt', 'bl', 'qg'] as const;
export type MiniGameHostName = (typeof HOST_NAMES)[number];

let provided: Partial<Record<MiniGameHostName, MiniGameApi>> = {};

/** Replaces the hosts in tests. */
export function useMiniGameHost(hosts: Partial<Record<MiniGameHostName, MiniGameApi>>): void {
  provided = hosts;
}

onReset(() => {
  provided = {};
});

export function miniGameHost(name: MiniGameHostName): MiniGameApi | undefined {
  return provided[name] ?? (globalThis as Partial<Record<MiniGameHostName, MiniGameApi>>)[name];
}

/** The first host with this operation. Pages inside an app may have an object with a host's name but without most operations. */
export function hostThatCan(operation: keyof MiniGameApi): MiniGameApi | undefined {
  return HOST_NAMES.map(miniGameHost).find((api) => api?.[operation]);
}
