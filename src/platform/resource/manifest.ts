import { report } from '../log';
import { fields, list, number, text } from './checked';
import { type Manifest, type ResourceItem, typeOfAddress } from './ResourceItem';

/**
 * Reads a manifest, which lists the files of a release:
 *
 * ```json
 * {
 *   "items": [
 *     { "name": "btn_png", "url": "assets/ui/btn.png", "scale9grid": "8,8,4,4" },
 *     { "name": "icons_json", "url": "assets/icons.json", "type": "sheet", "subkeys": ["item_1_png", "item_2_png"] },
 *     { "name": "signs_json", "url": "assets/signs.webp", "type": "sheet", "frames": { "sign_png": { "x": 2, "y": 2, "w": 96, "h": 96 } } }
 *   ],
 *   "groups": { "preload": ["btn_png", "icons_json"] }
 * }
 * ```
 *
 * Without a `type`, the ending of the address decides it. Invalid entries are left out, and one log line tells how many.
 */
export function readManifest(document: unknown, root: string, from: string): Manifest {
  const { items, groups } = fields(document);
  const manifest: Manifest = { items: [], subkeys: new Map(), groups: new Map() };
  let wrong = 0;
  for (const entry of list(items)) {
    const item = readItem(entry, root);
    if (!item) {
      wrong++;
      continue;
    }
    manifest.items.push(item);
    for (const key of list(fields(entry).subkeys)) if (typeof key === 'string') manifest.subkeys.set(key, item.name);
    for (const key of Object.keys(fields(item.frames))) manifest.subkeys.set(key, item.name);
  }
  for (const [name, keys] of Object.entries(fields(groups))) manifest.groups.set(name, list(keys).map(String));
  if (!Array.isArray(items) || wrong) report('error', `manifest ${from}: ${wrong || 'all'} entries are no resources`);
  return manifest;
}

function readItem(entry: unknown, root: string): ResourceItem | undefined {
  const { name, url, type, scale9grid, extra, frames } = fields(entry);
  if (!text(name) || !text(url)) return undefined;
  const item: ResourceItem = { name: text(name), url: text(url), root, type: text(type) || typeOfAddress(text(url)) };
  if (text(scale9grid)) item.scale9grid = text(scale9grid);
  if (number(extra)) item.extra = number(extra);
  if (frames) item.frames = fields(frames);
  return item;
}
