import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import type { HostPage } from '../../pages/channels';
import type { AdapterSettings, Deployment } from '../../pages/Deployment';
import { type PageScripts, renderPage } from '../../pages/renderPage';
import { bundleAlone, bundleClient } from './bundle';
import { lastingName } from './lastingNames';
import { LICENCES, licencesOf } from './licences';

/** The contents of files by the path under which a web server shows them. */
export type Site = Map<string, string | Uint8Array>;

export interface SiteOptions {
  deployment: Deployment;
  pages: HostPage[];
  /** Pages that load the game's script with the preload scripts, and not when the player begins. */
  preloadGame?: string[];
  /** Adds a digest to the names of scripts, so that browsers can keep them for good. */
  versioned: boolean;
  maps?: boolean;
}

/** The greatest compressed size of the launcher script. Players have to wait for it. */
export const LAUNCHER_LIMIT = 350 * 1024;
const DEBUG_CONSOLE = 'resource/debug/eruda.js';

export const digestOf = (content: string | Uint8Array): string => createHash('sha256').update(content).digest('base64');

/** Builds the scripts and the pages that load them. */
export async function buildSite({ deployment, pages, preloadGame = [], versioned, maps }: SiteOptions): Promise<Site> {
  const site: Site = new Map();
  const [client, boot, adapter] = await Promise.all([
    bundleClient({ maps }),
    bundleAlone('boot', 'src/boot/main.ts'),
    bundleAlone('zx_allsdk', 'src/channel/main.ts'),
  ]);

  const digests: Record<string, string> = {};
  const publish = (file: string, code: string) => {
    const address = versioned ? lastingName(`js/${file}`, code) : `js/${file}`;
    site.set(address, code);
    if (file.endsWith('.js')) digests[address] = digestOf(code);
    return address;
  };
  const addresses = Object.fromEntries([...client, boot].map(({ file, code }) => [file, publish(file, code)]));

  site.set(DEBUG_CONSOLE, readFileSync('node_modules/eruda/eruda.js'));
  digests[DEBUG_CONSOLE] = digestOf(readFileSync('node_modules/eruda/eruda.js'));
  site.set(LICENCES, licencesOf(['node_modules/eruda', ...[...client, boot, adapter].flatMap(({ packages }) => packages)]));

  const adapterDigests: Record<string, string> = {};
  for (const product of Object.keys(deployment.adapter.products)) {
    const code = adapterRecords(product, deployment.adapter) + adapter.code;
    site.set(`zxallsdk/product/zx_allsdk_${product}.js`, code);
    adapterDigests[product] = digestOf(code);
  }

  for (const file of readdirSync('pages/resource', { recursive: true, withFileTypes: true }))
    if (file.isFile()) {
      const path = `${file.parentPath}/${file.name}`;
      site.set(path.replaceAll('\\', '/').replace('pages/', ''), readFileSync(path));
    }

  const launcher = addresses['launcher.js'];
  const game = addresses['game.js'];
  const address = addresses['boot.js'];
  const scripts: PageScripts = {
    preloadjs: [launcher],
    main_jss: [game],
    boot: { address, code: boot.code, digest: digests[address] },
    digests,
    adapterDigests,
  };
  const together = { ...scripts, preloadjs: [launcher, game], main_jss: [] };
  for (const page of pages)
    site.set(`${page.name}.html`, renderPage(page, deployment, preloadGame.includes(page.name) ? together : scripts));
  return site;
}

/** The script with the global records that the channel adapter reads. */
function adapterRecords(product: string, { hosts, integrity, products }: AdapterSettings): string {
  const { versionType, record, channels } = products[product];
  const names: Record<string, unknown> = {
    zx_allsdk_version_type: versionType,
    zx_allsdk_hosts: hosts,
    zx_allsdk_integrity: integrity,
    [`zx_allsdk_product_${product}`]: record,
  };
  for (const [type, channel] of Object.entries(channels)) names[`zx_allsdk_channel_${product}_${type}`] = channel;
  return Object.entries(names)
    .map(([name, value]) => `var ${name}=${JSON.stringify(value)};\n`)
    .join('');
}

/** A line for each script with its compressed size. Throws if the launcher script is too large. */
export function scriptSizes(site: Site): string[] {
  return [...site]
    .filter(([path]) => /^(js|zxallsdk)\/.*\.js$/.test(path))
    .map(([path, content]) => {
      const size = gzipSync(content, { level: 9 }).length;
      if (path.startsWith('js/launcher') && size > LAUNCHER_LIMIT) throw new Error(`${path} weighs ${kilobytes(size)} compressed`);
      return `${path.padEnd(44)} ${kilobytes(size)} compressed`;
    });
}

const kilobytes = (bytes: number) => `${(bytes / 1024).toFixed(1).padStart(6)} KB`;
