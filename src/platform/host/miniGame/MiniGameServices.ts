/** The callbacks of a mini-game host's operation. The host calls one of the two. */
export interface HostCall<T = unknown> {
  success?(result: T): void;
  fail?(failure: { errMsg?: string }): void;
}

export interface MiniGameSystemInfo {
  platform?: string;
  /** The operating system with its version. */
  system?: string;
  SDKVersion?: string;
  /** The size of the screen in logical pixels. Each has `pixelRatio` pixels of the device. */
  screenWidth?: number;
  screenHeight?: number;
  pixelRatio?: number;
}

export interface MiniGameTouch {
  identifier: number;
  clientX?: number;
  clientY?: number;
  /** The same on TikTok. */
  screenX?: number;
  screenY?: number;
}

type TouchListener = (event: { changedTouches: readonly MiniGameTouch[] }) => void;

export interface MiniGameSocket {
  onOpen(listener: () => void): void;
  onMessage(listener: (message: { data: string | ArrayBuffer }) => void): void;
  onClose(listener: (end: { code?: number | string; reason?: string }) => void): void;
  onError(listener: (failure: { errMsg?: string }) => void): void;
  send(o: { data: string | ArrayBuffer }): void;
  close(o: object): void;
}

export interface MiniGamePicture {
  src: string;
  width: number;
  height: number;
  onload: (() => void) | null;
  onerror: (() => void) | null;
}

export interface MiniGameRequest {
  url: string;
  method?: 'GET' | 'POST';
  header?: Record<string, string>;
  data?: string | ArrayBuffer;
  responseType: 'arraybuffer' | 'text';
  /** Keeps the host from parsing the answer. */
  dataType?: 'string';
  timeout?: number;
}

export interface MiniGameFileStats {
  isDirectory(): boolean;
}

/** The host's file system. Paths begin with `env.USER_DATA_PATH`, or lie in the game's own package. */
export interface MiniGameFiles {
  access(o: { path: string } & HostCall): void;
  readFile(o: { filePath: string; encoding?: 'utf-8' } & HostCall<{ data: string | ArrayBuffer }>): void;
  writeFile(o: { filePath: string; data: string | ArrayBuffer; encoding: 'utf-8' | 'binary' } & HostCall): void;
  unlink(o: { filePath: string } & HostCall): void;
  /** Moves a file that the host would delete some day. */
  saveFile(o: { tempFilePath: string; filePath: string } & HostCall): void;
  mkdir(o: { dirPath: string; recursive?: boolean } & HostCall): void;
  rmdir(o: { dirPath: string; recursive?: boolean } & HostCall): void;
  /** Lists the names in a folder. Some hosts return them as `data` instead of `files`. */
  readdir(o: { dirPath: string } & HostCall<{ files?: string[]; data?: string[] }>): void;
  /** Old versions of TikTok return `stat` instead of `stats`. */
  stat(o: { path: string } & HostCall<{ stats?: MiniGameFileStats; stat?: MiniGameFileStats }>): void;
  unzip(o: { zipFilePath: string; targetPath: string } & HostCall): void;
}

/** The functions of mini-game hosts that the platform uses. Not every host has all of them. */
export interface MiniGameServices {
  getSystemInfoSync?(): MiniGameSystemInfo;
  getFileSystemManager?(): MiniGameFiles;
  getStorageSync?(key: string): unknown;
  setStorageSync?(key: string, value: string): void;
  removeStorageSync?(key: string): void;
  request?(o: MiniGameRequest & HostCall<{ statusCode: number; data: string | ArrayBuffer }>): { abort(): void } | void;
  connectSocket?(o: { url: string }): MiniGameSocket;
  createImage?(): MiniGamePicture;
  createCanvas?(): HTMLCanvasElement;
  createWebAudioContext?(): AudioContext;
  /** The same on TikTok. */
  getAudioContext?(): AudioContext;
  setClipboardData?(o: { data: string } & HostCall): void;
  showKeyboard?(o: {
    defaultValue: string;
    maxLength: number;
    multiple: boolean;
    confirmHold: boolean;
    confirmType: 'done';
    keyboardType: 'text';
  }): void;
  updateKeyboard?(o: { value: string }): void;
  hideKeyboard?(o: object): void;
  onKeyboardInput?(listener: (input: { value: string }) => void): void;
  onKeyboardConfirm?(listener: () => void): void;
  onKeyboardComplete?(listener: () => void): void;
  offKeyboardInput?(listener: (input: { value: string }) => void): void;
  offKeyboardConfirm?(listener: () => void): void;
  offKeyboardComplete?(listener: () => void): void;
  onTouchStart?(listener: TouchListener): void;
  onTouchMove?(listener: TouchListener): void;
  onTouchEnd?(listener: TouchListener): void;
  onTouchCancel?(listener: TouchListener): void;
  onShow?(listener: () => void): void;
  onHide?(listener: () => void): void;
}
