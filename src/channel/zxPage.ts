import type { ChannelRecord, ProductRecord } from './records';

/** Which machines the adapter talks to: with a scheme, without a path. An empty one means no such service. */
export interface AdapterHosts {
  /** The SDK server, from which channel classes and records come, and its stand-in. */
  sdk: string;
  sdkBackup: string;
  /** The same for builds under review and for overseas builds. */
  review: string;
  overseas: string;
  log: string;
  /** Where the iOS shell's channel counts valid roles. */
  iosStatistics: string;
}

/** The engine's calls into the phone shell around it. */
export interface NativeShell {
  /** Calls a static method of a native class. */
  callStatic?(className: string, method: string, ...texts: string[]): void;
  /** A named call with one text. */
  call?(name: string, text: string): void;
  /** The engine draws with the shell's own renderer. */
  nativeRenderer?: boolean;
}

interface PageNames {
  /** The adapter itself. Channel classes that were loaded are members of it. */
  zx_allsdk: object;
  /** Build kind of the adapter: 0 under review, 2 and 7 native iOS, 8 overseas; any other a web page. */
  zx_allsdk_version_type: number;
  /** Written in front of the adapter's code by the build. */
  zx_allsdk_hosts: Partial<AdapterHosts>;
  /** SHA-256 digests (base64) of what comes from the SDK server, by the path below its base address. */
  zx_allsdk_integrity: Record<string, string>;
  zxNativeShell: NativeShell;
  /** The debug console, once its script has run. */
  eruda: { init(): void };
  [name: `zx_allsdk_product_${number}`]: ProductRecord | undefined;
  [name: `zx_allsdk_channel_${number}_${number}`]: ChannelRecord | undefined;
  /** What the phone shell calls. */
  LunarOk_Login(uid: string, unused: unknown, login: string): void;
  LunarOk_Logout(): void;
  LunarOk_SetParams(idfa: string, idfv: string, channelID: string): void;
}

/** The page with the names that the adapter reads and defines there. */
export const page = globalThis as unknown as Partial<PageNames> &
  Partial<Pick<typeof globalThis, 'document' | 'location' | 'navigator' | 'XMLHttpRequest' | 'innerWidth' | 'innerHeight'>>;

export const VersionType = { review: 0, iosNative: 2, iosNative2: 7, overseas: 8 } as const;
