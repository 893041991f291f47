import { createHash } from 'node:crypto';
import { posix } from 'node:path';
import type { Deployment } from '../../pages/Deployment';
import { pictureOfFont } from '../../src/platform/resource/BitmapFont';
import { typeOfAddress } from '../../src/platform/resource/ResourceItem';
import type { Site } from './site';

/** The addresses in a manifest are relative to this folder. */
const ROOT = 'resource/';
/** Pages, themes and the launcher ask for these files by their address, so they keep their plain names, too. */
const ASKED_BY_ADDRESS = /^resource\/(loading|assets\/ui\/preload|eui_skins\/ui_skins)\//;

interface Item {
  name: string;
  url: string;
  type?: string;
  frames?: object;
}

/** Adds a digest of the content to a file's name: "js/game.js" becomes "js/game_1a2b3c4d.js". */
export function lastingName(path: string, content: string | Uint8Array): string {
  const digest = createHash('sha256').update(content).digest('hex').slice(0, 8);
  return path.replace(/\.[^/]*$/, (endings) => `_${digest}${endings}`);
}

/**
 * Gives lasting names to all files that a manifest lists, to the manifests and to the theme. A page that is open during a release goes on
 * with the files of its own release, and browsers can keep them for good. Returns the new paths of manifests and theme in `resources`.
 */
export function withLastingNames(given: Site, resources: Deployment['resources']): { content: Site; resources: Deployment['resources'] } {
  const content: Site = new Map(given);
  const textOf = (path: string) => Buffer.from(given.get(path) ?? '').toString();

  const rename = (path: string, bytes = given.get(path)): string => {
    if (bytes === undefined) return path;
    const name = lastingName(path, bytes);
    if (!ASKED_BY_ADDRESS.test(path)) content.delete(path);
    content.set(name, bytes);
    return name;
  };
  /** Renames a file by its address in a manifest. Files outside the root and on other hosts are left alone. */
  const renameListed = (url: string): string => {
    const path = posix.join(ROOT, url);
    return path.startsWith(ROOT) && given.has(path) ? rename(path).slice(ROOT.length) : url;
  };
  /** The picture of a font or sheet is only named in its description. The client looks for an item with this address as its name. */
  const pictureOf = ({ url, type = typeOfAddress(url), frames }: Item): Item[] => {
    if (type !== 'font' && (type !== 'sheet' || frames)) return [];
    const picture = url.slice(0, url.lastIndexOf('/') + 1) + pictureOfFont(textOf(posix.join(ROOT, url)));
    const renamed = renameListed(picture);
    return renamed === picture ? [] : [{ name: picture, url: renamed, type: 'image' }];
  };
  const renameManifest = (path: string): string => {
    const manifest = readManifest(path, textOf(path));
    const items = manifest.items.flatMap((item) => [{ ...item, url: renameListed(item.url) }, ...pictureOf(item)]);
    return rename(path, JSON.stringify({ ...manifest, items }));
  };

  const { loaderCFG, secLoaderCFG, loaderThem } = resources;
  const renamed = { loaderCFG: renameManifest(loaderCFG), secLoaderCFG: renameManifest(secLoaderCFG), loaderThem: rename(loaderThem) };
  return { content, resources: { ...resources, ...renamed } };
}

function readManifest(path: string, text: string): { items: Item[] } {
  try {
    const manifest = JSON.parse(text);
    if (!manifest.items.every(({ name, url }: Item) => name && url)) throw new Error('an item lacks its name or address');
    return manifest;
  } catch (error) {
    throw new Error(`${path} is no manifest: ${(error as Error).message}.`);
  }
}
