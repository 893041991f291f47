/** Texts by name, such as addresses. */
type Named<T = string> = Record<string, T>;

/**
 * Everything that differs from installation to installation: hosts, keys, addresses. None of it stands in the sources.
 * `npm run build settings.json` reads one; what a file leaves out is as in `emptyDeployment`, and what has no address is not used.
 */
export interface Deployment {
  /** The page that players get at "/", by its name in `channelPages`. */
  index: string;
  /** The folder with the game's content, beside the settings. Without one, a release gets the local world's content. */
  content: string;
  /**
   * Goes into each page's record as it is. The boot script reads the fields of its BootServices, and the launcher those of its
   * DeploySettings.
   */
  deploy: Named<string | boolean>;
  /**
   * The paths of the launcher's manifest, the theme and the game's manifest in the content, and the key of the translation file, which the
   * launcher's manifest need not have.
   */
  resources: { loaderCFG: string; loaderThem: string; secLoaderCFG: string; euiTransFile: string };
  /**
   * Where scripts and content lie, if not beside the pages: `default` counts for every page, and the other names for the pages with this
   * `base`.
   */
  bases: Named;
  /** The app id of the mini-game on each host, and the address of a copy of `dist/` for all of them. */
  miniGames: { content: string; wechat: string; qq: string; tiktok: string };
  /** Endpoint tables (`urls` of the record) of regions with services of their own. */
  services: Named<Named>;
  /** Where a page has its channel adapter from when not from the usual place, with the script's digest. */
  adapters: Named<{ url: string; digest: string }>;
  /** User agreement and privacy policy by page. */
  agreements: Named<[userAgreement: string, privacyPolicy: string]>;
  /** Remote configuration documents by page. */
  remoteDocuments: Named;
  /** Publishing unit and approval numbers, as the login window shows them, by page. */
  certificates: Named<string[]>;
  adapter: AdapterSettings;
}

/** What is written in front of the channel adapter's code. */
export interface AdapterSettings {
  /** The SDK server and the other machines that the adapter talks to. */
  hosts: Named;
  /** Digests of the scripts on the SDK server, by their path there. */
  integrity: Named;
  /** One adapter script is made for each product: its record, its channels' records by channel type, and the build kind. */
  products: Named<{ versionType: number; record: object; channels: Named<object> }>;
}

export const emptyDeployment: Deployment = {
  index: 'base',
  content: '',
  deploy: {},
  resources: {
    loaderCFG: 'resource/loader.res.json',
    loaderThem: 'resource/default.thm.json',
    secLoaderCFG: 'resource/default.res.json',
    euiTransFile: 'translations_json',
  },
  bases: {},
  miniGames: { content: '', wechat: '', qq: '', tiktok: '' },
  services: {},
  adapters: {},
  agreements: {},
  remoteDocuments: {},
  certificates: {},
  adapter: { hosts: {}, integrity: {}, products: {} },
};
