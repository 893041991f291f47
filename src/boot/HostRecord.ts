/** The page's configuration record `ZXGGameCfg`, as far as the boot reads it. The launcher reads the rest. */
export interface HostRecord {
  /** The distribution channel. 0, 2 and 800 have no channel adapter script. */
  sdkType: number;
  pubVer: number;
  productId: number;
  group?: number | null;
  gsGroupA?: number | null;
  useHttps?: boolean | null;
  /** Not empty: uncaught errors are reported, under this flag. */
  errorLogFlag?: string;
  /** What runs before the engine starts, in this order. */
  preloadjs: string[];
  /** The game module. The list itself is shared page-wide, so it is emptied and refilled, never replaced. */
  main_jss: string[];
  fullAdp?: boolean;
  statusBarHRate?: number;
  /** SHA-256 digests (base64) of the scripts that the lists above name, by the address as it stands there. */
  digests?: Record<string, string>;
  /** The digest of the channel adapter script, from whichever address it comes. */
  adapterDigest?: string;
  deploy?: BootServices;
  [key: string]: unknown;
}

/** Which machines serve this deployment. What is missing is not called. */
export interface BootServices {
  /** Hosts of the channel adapter script, without a scheme: `useHttps` decides on it. */
  adapterCdn?: string;
  adapterWeb?: string;
  adapterWebSecure?: string;
  /** Where start-up steps and uncaught errors are reported; with a scheme, without a path. */
  stepHost?: string;
  logHost?: string;
  /** Channel type 66005 reports its steps to this whole address instead. */
  stepAddress66005?: string;
}

/** For a page that brings no record of its own. */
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
