import { readFileSync } from 'node:fs';
import type { BootServices } from '../src/boot/HostRecord';
import { DeploySettings } from '../src/core/host/DeploySettings';

/** Texts by name, such as addresses. */
type Named<T = string> = Record<string, T>;

/**
 * Everything that differs from installation to installation: hosts, keys, addresses. None of it stands in the sources.
 * `npm run build settings.json` reads one; what a file leaves out is empty, and what it is for is then not used.
 */
export interface Deployment {
  /**
   * Goes into each page's record as it is. The boot script reads `adapterCdn`, `adapterWeb`, `adapterWebSecure`, `stepHost`,
   * `stepAddress66005` and `logHost`; the launcher reads the fields of its DeploySettings.
   */
  deploy: Named<string | boolean>;
  /** Resource paths: the launcher's manifest, the theme, the game's manifest. */
  resources: { loaderCFG: string; loaderThem: string; secLoaderCFG: string };
  /** Base addresses of pages whose files lie on another host. */
  bases: Named;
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
  deploy: {},
  resources: { loaderCFG: 'resource/loader.res.json', loaderThem: 'resource/default.thm.json', secLoaderCFG: 'resource/default.res.json' },
  bases: {},
  services: {},
  adapters: {},
  agreements: {},
  remoteDocuments: {},
  certificates: {},
  adapter: { hosts: {}, integrity: {}, products: {} },
};

const bootServices: readonly (keyof BootServices)[] = [
  'adapterCdn',
  'adapterWeb',
  'adapterWebSecure',
  'stepHost',
  'stepAddress66005',
  'logHost',
];

export function readDeployment(file: string | undefined): Deployment {
  const given = file ? (JSON.parse(readFileSync(file, 'utf8')) as Partial<Deployment>) : {};
  const unknown = unknownNames(given);
  if (unknown.length) throw new Error(`${file} names settings that do not exist: ${unknown.join(', ')}`);
  return { ...emptyDeployment, ...given };
}

/** Settings that nobody reads. With a misspelt name, the pages would be built without the server that it was meant for. */
export function unknownNames({ deploy = {}, ...others }: Partial<Deployment>): string[] {
  const known: readonly string[] = [...bootServices, ...Object.keys(new DeploySettings())];
  return [
    ...Object.keys(others).filter((name) => !(name in emptyDeployment)),
    ...Object.keys(deploy).flatMap((name) => (known.includes(name) ? [] : [`deploy.${name}`])),
  ];
}
