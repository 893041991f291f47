/** The fields of the page's configuration record `ZXGGameCfg` that the boot script reads. The launcher reads the others. */
export interface HostRecord {
  /** The distribution channel. 0, 2 and 800 have no channel adapter script. */
  sdkType: number;
  pubVer: number;
  productId: number;
  group?: number | null;
  gsGroupA?: number | null;
  useHttps?: boolean | null;
  /** If this is not empty, uncaught errors are reported with this flag. */
  errorLogFlag?: string;
  /** The scripts that run before the engine starts, in this order. */
  preloadjs: string[];
  /** The scripts of the game module. Other scripts of the page share this array, so it is refilled but never replaced. */
  main_jss: string[];
  fullAdp?: boolean;
  statusBarHRate?: number;
  /** The SHA-256 digests (base64) of the scripts in the lists above, by their addresses. */
  digests?: Record<string, string>;
  /** The digest of the channel adapter script. It is the same for all of its addresses. */
  adapterDigest?: string;
  deploy?: BootServices;
  /** What the client says before its texts are loaded, in the page's language, by the original words. */
  words?: Readonly<Record<string, string>>;
  [key: string]: unknown;
}

/** The hosts of this deployment. Services without a host are not used. */
export interface BootServices {
  /** The hosts of the channel adapter script, without a scheme, which depends on `useHttps`. */
  adapterCdn?: string;
  adapterWeb?: string;
  adapterWebSecure?: string;
  /** The hosts for reports of start-up steps and of uncaught errors, with a scheme and without a path. */
  stepHost?: string;
  logHost?: string;
  /** Channel type 66005 reports its steps to this whole address instead. */
  stepAddress66005?: string;
}

/** The record for pages without one. */
export function fallbackRecord(): HostRecord {
  return {
    sdkType: 0,
    pubVer: 0,
    openDc: true,
    useHttps: false,
    productId: 48,
    verCfgUrl: '',
    stdWidth: 720,
    stdHeight: 1280,
    minWidth: 720,
    maxWidth: 960,
    minHeight: 1280,
    maxHeight: 1440,
    codeVer: 107,
    errorLogFlag: 'tvmq',
    preloadjs: [],
    main_jss: [],
  };
}

/** Channels without an adapter script. */
export function IsNoSDK({ sdkType }: HostRecord): boolean {
  return sdkType === 0 || sdkType === 2 || sdkType === 800;
}
