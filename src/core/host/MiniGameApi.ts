import { onReset } from '#platform/reset';

export interface MiniGameSystemInfo {
  platform?: string;
  SDKVersion?: string;
  [key: string]: unknown;
}

/** How a host's operations answer: by one of two callbacks. */
export interface HostCall<T = unknown> {
  success?(result: T): void;
  fail?(failure: { errMsg?: string }): void;
}

/** The host's file system. Paths begin with `env.USER_DATA_PATH`, or lie in the game's own package. */
export interface MiniGameFiles {
  access(o: { path: string } & HostCall): void;
  readFile(o: { filePath: string; encoding?: 'utf-8' } & HostCall<{ data: string | ArrayBuffer }>): void;
  writeFile(o: { filePath: string; data: string | ArrayBuffer; encoding: 'utf-8' | 'binary' } & HostCall): void;
  unlink(o: { filePath: string } & HostCall): void;
  mkdir(o: { dirPath: string; recursive?: boolean } & HostCall): void;
  rmdir(o: { dirPath: string; recursive?: boolean } & HostCall): void;
  /** Some hosts call the names `data`. */
  readdir(o: { dirPath: string } & HostCall<{ files?: string[]; data?: string[] }>): void;
  stat(o: { path: string } & HostCall<{ stats: { isDirectory(): boolean } }>): void;
  unzip(o: { zipFilePath: string; targetPath: string } & HostCall): void;
}

/** A button that the host draws over the game. */
export interface MiniGameButton {
  show(): void;
  destroy(): void;
}

export interface MiniGameButtonOptions {
  type: 'image';
  image: string;
  style: { left: number; top: number; width: number; height: number };
}

/** What a mini-game host publishes under one global name, as far as the client uses it. Hosts differ in what they offer. */
export interface MiniGameApi {
  getSystemInfoSync?(): MiniGameSystemInfo;
  setKeepScreenOn?(options: { keepScreenOn: boolean }): void;
  env?: { USER_DATA_PATH: string };
  getFileSystemManager?(): MiniGameFiles;
  downloadFile?(o: { url: string; filePath: string } & HostCall<{ statusCode: number }>): void;
  request?(o: { url: string; responseType: 'arraybuffer' | 'text' } & HostCall<{ statusCode: number; data: string | ArrayBuffer }>): void;
  createGameClubButton?(options: MiniGameButtonOptions): MiniGameButton;
  exitMiniProgram?(): void;
  /** The game's first screen is up. */
  launchSuccess?(): void;
  setClipboardData?(options: { data: string; success?(): void; fail?(): void }): void;
}

/** The global names of the hosts, in the order in which they are looked for. */
export type MiniGameHostName = 'wx' | 'qq' | 'tt' | 'bl' | 'qg';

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
