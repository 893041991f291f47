import { BitmapData, Texture } from '../display/Texture';
import { host } from '../host/Host';
import { Sound } from '../sound/Sound';
import { BitmapFont, pictureOfFont } from './BitmapFont';
import { fields, text } from './checked';
import { fetchBytes, fetchPicture, fetchText } from './fetching';
import { ResourceError } from './ResourceError';
import { isAbsoluteAddress, type ResourceItem } from './ResourceItem';
import type { ResourceManager } from './ResourceManager';
import { readGrid, SpriteSheet } from './SpriteSheet';

/** Reads one type of items. */
export interface Processor {
  /** Loads an item. Rejects if that fails; the manager then tries again and reports the failure. */
  load(item: ResourceItem, manager: ResourceManager): Promise<unknown>;
  /** Called when the resource is removed. */
  remove?(item: ResourceItem, resource: unknown, manager: ResourceManager): void;
  /** The part of the resource with this sub-key. `resource` is undefined while the item is not loaded. */
  part?(item: ResourceItem, resource: unknown, key: string): unknown;
}

/**
 * Reads an item's bytes through the manager. A host that loads files in a different way then only has to replace the processors for bytes,
 * text and pictures.
 */
async function bytesOf(item: ResourceItem, manager: ResourceManager): Promise<Uint8Array> {
  const bytes = await manager.readAs(item, 'bin');
  if (bytes instanceof Uint8Array) return bytes;
  throw new ResourceError(item.url, 'holds nothing');
}

const textOf = async (item: ResourceItem, manager: ResourceManager) => text(await manager.readAs(item, 'text'));

const image: Processor = {
  async load(item, manager) {
    const address = manager.addressOf(item);
    const picture = await (item.extra === 1 ? loadOutside(address) : host.images.decode(await fetchPicture(address)));
    const texture = new Texture(new BitmapData(picture));
    texture.scale9Grid = readGrid(item.scale9grid);
    return texture;
  },
  remove: (_item, texture) => texture instanceof Texture && texture.data.dispose(),
};

/** Loads a picture from any server, such as a player's avatar. Only http and https addresses are allowed. */
async function loadOutside(address: string) {
  if (isAbsoluteAddress(address) && !/^https?:\/\//i.test(address)) throw new ResourceError(address, 'no picture of the web');
  return host.images.load(address);
}

/** Loads the picture of a sheet or font. If a manifest lists the picture, that item is used. */
async function loadPicture(owner: ResourceItem, file: string, manager: ResourceManager): Promise<[key: string, picture: Texture]> {
  const url = owner.url.slice(0, owner.url.lastIndexOf('/') + 1) + file;
  const item = manager.item(file) ?? manager.item(url) ?? { name: url, url, root: owner.root, type: 'image' };
  item.ZXSheetFile = owner.name;
  const picture = await manager.loadPart(item);
  if (picture instanceof Texture) return [item.name, picture];
  throw new ResourceError(owner.url, `its picture "${file}" is none`);
}

const SheetProcessor: Processor = {
  async load(item, manager) {
    const { frames, url } = item;
    const description = frames ? { file: url.slice(url.lastIndexOf('/') + 1), frames } : await manager.readAs(item, 'json');
    const result = SpriteSheet.read(description, ...(await loadPicture(item, text(fields(description).file), manager)), item.name);
    for (const key of result.textures.keys()) manager.addSubkey(key, item);
    return result;
  },
  remove: (_item, resource, manager) => resource instanceof SpriteSheet && manager.destroy(resource.pictureKey),
  part: (_item, resource, key) => (resource instanceof SpriteSheet ? resource.textures.get(key) : undefined),
};

const FontProcessor: Processor = {
  async load(item, manager) {
    const description = await textOf(item, manager);
    return BitmapFont.read(description, ...(await loadPicture(item, pictureOfFont(description), manager)), item.name);
  },
  remove: (_item, resource, manager) => resource instanceof BitmapFont && manager.destroy(resource.pictureKey),
};

/** A font for plain texts. The resource is the name of its family, or empty if the host cannot use it. */
const typeface: Processor = {
  load: async (item, manager) => ((await host.text.addFont(item.name, await bytesOf(item, manager))) ? item.name : ''),
};

/** Returns one of several documents that come in one file. Their sub-keys are the names of its members. */
export const memberOf = (_item: ResourceItem, file: unknown, key: string): unknown => fields(file)[key];

export const standardProcessors: Record<string, Processor> = {
  image,
  typeface,
  sheet: SheetProcessor,
  font: FontProcessor,
  json: { load: async (item, manager) => JSON.parse(await textOf(item, manager)), part: memberOf },
  text: { load: (item, manager) => fetchText(manager.addressOf(item)) },
  bin: { load: (item, manager) => fetchBytes(manager.addressOf(item)) },
  sound: { load: async (item, manager) => new Sound(await host.sounds.decode(await bytesOf(item, manager))) },
};
