import type { ChannelRecord, ProductRecord } from './records';

/** The hosts that the adapter uses, with a scheme and without a path. An empty host means that there is no such service. */
export interface AdapterHosts {
  /** The SDK server with the channel classes and records, and its backup. */
  sdk: string;
  sdkBackup: string;
  /** The SDK servers for builds under review and for overseas builds. */
  review: string;
  overseas: string;
  log: string;
  /** The host that counts valid roles for the iOS shell's channel. */
  iosStatistics: string;
}

/** The functions with which the engine calls the phone shell. */
export interface NativeShell {
  /** Calls a static method of a native class. */
  callStatic?(className: string, method: string, ...texts: string[]): void;
  /** Calls a function by its name, with one text. */
  call?(name: string, text: string): void;
  /** Whether the engine uses the shell's own renderer. */
  nativeRenderer?: boolean;
}

interface PageNames {
  /** The adapter. The loaded channel classes are its members. */
  zx_allsdk: object;
  /** The kind of the adapter's build: 0 under review, 2 and 7 native iOS, 8 overseas, any other value a web page. */
  zx_allsdk_version_type: number;
  /** The build writes these hosts before the adapter's code. */
  zx_allsdk_hosts: Partial<AdapterHosts>;
  /** The SHA-256 digests (base64) of files on the SDK server, by the path relative to its base address. */
  zx_allsdk_integrity: Record<string, string>;
  zxNativeShell: NativeShell;
  /** The debug console, after its script has run. */
  eruda: { init(): void };
  [name: `zx_allsdk_product_${number}`]: ProductRecord | undefined;
  [name: `zx_allsdk_channel_${number}_${number}`]: ChannelRecord | undefined;
  /** The functions that the phone shell calls. */
  LunarOk_Login(uid: string, unused: unknown, login: string): void;
  LunarOk_Logout(): void;
  LunarOk_SetParams(idfa: string, idfv: string, channelID: string): void;
}

/** The page with the names that the adapter reads and defines there. */
export const page = globalThis as unknown as Partial<PageNames> &
  Partial<Pick<typeof globalThis, 'document' | 'location' | 'navigator' | 'XMLHttpRequest' | 'innerWidth' | 'innerHeight'>>;

export const VersionType = { review: 0, iosNative: 2, iosNative2: 7, overseas: 8 } as const;
