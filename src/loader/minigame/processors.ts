import { log } from '#core/host/log';
import { BitmapData, Texture } from '#platform/display/Texture';
import { host } from '#platform/host/Host';
import { BitmapFont, pictureOfFont } from '#platform/resource/BitmapFont';
import { fields, text } from '#platform/resource/checked';
import type { Processor } from '#platform/resource/processors';
import { ResourceError } from '#platform/resource/ResourceError';
import type { ResourceItem } from '#platform/resource/ResourceItem';
import type { ResourceManager } from '#platform/resource/ResourceManager';
import { readGrid, SpriteSheet } from '#platform/resource/SpriteSheet';
import { unzip } from '#platform/resource/zip';
import { Sound } from '#platform/sound/Sound';
import { MergeJsonZipProcessor, takeTables } from '../resource/MergeJsonZipProcessor';
import { gGameLogic } from '../start/GameLogic';
import { CachedFiles } from './CachedFiles';
import { E_FS_ENCODEDING } from './FSBase';
import type { FSXYX } from './FSXYX';
import { IsCacheRes } from './IsCacheRes';

/** A cached file that does not parse is fetched anew so often. */
const JSON_RETRIES = 3;

/** How each type of resource is read on a mini-game host: by way of the file cache. */
export function miniGameProcessors(fs: FSXYX): Record<string, Processor> {
  const files = new CachedFiles(fs);
  return {
    image: new ImageProcessor(files),
    bin: { load: (item, manager) => files.bytes(item, manager) },
    sound: { load: async (item, manager) => new Sound(await host.sounds.decode(await files.bytes(item, manager))) },
    text: { load: (item, manager) => files.text(item, manager) },
    json: new JSONProcessor(files),
    sheet: new SheetProcessor(),
    font: new FontProcessor(),
    mergeJsonZip: new XYXMergeJsonZipProcessor(files),
  };
}

class ImageProcessor implements Processor {
  constructor(private readonly files: CachedFiles) {}

  async load(item: ResourceItem, manager: ResourceManager): Promise<Texture> {
    const file = await this.files.fileOf(item, manager);
    const texture = new Texture(new BitmapData(await host.images.load(file)));
    texture.scale9Grid = readGrid(item.scale9grid);
    return texture;
  }

  remove(_item: ResourceItem, texture: unknown): void {
    if (texture instanceof Texture) texture.data.dispose();
  }
}

class JSONProcessor implements Processor {
  constructor(private readonly files: CachedFiles) {}

  async load(item: ResourceItem, manager: ResourceManager): Promise<unknown> {
    for (let retries = 0; ; retries++) {
      try {
        return JSON.parse(text(await manager.readAs(item, 'text')));
      } catch (error) {
        if (!(error instanceof SyntaxError)) throw error;
        log.Print(`JSONProcessor error: ${item.url}`);
      }
      // Only a spoilt copy is worth another try.
      const forgotten = await this.files.forget(item, manager);
      if (!forgotten || retries >= JSON_RETRIES) throw new ResourceError(item.url, 'is no JSON');
    }
  }
}

/** Loads the picture that a sheet or font names beside itself, and has it cached together with that one. */
async function pictureOf(owner: ResourceItem, file: string, manager: ResourceManager): Promise<[key: string, picture: Texture]> {
  const url = owner.url.slice(0, owner.url.lastIndexOf('/') + 1) + file;
  const item = manager.item(file) ?? manager.item(url) ?? { name: url, url, root: owner.root, type: 'image' };
  item.ZXSheetFile = owner.name;
  const picture = await manager.loadPart(item);
  if (picture instanceof Texture) return [item.name, picture];
  throw new ResourceError(owner.url, `its picture "${file}" is none`);
}

class SheetProcessor implements Processor {
  async load(item: ResourceItem, manager: ResourceManager): Promise<SpriteSheet> {
    const description = await manager.readAs(item, 'json');
    const [key, picture] = await pictureOf(item, text(fields(description).file), manager);
    const sheet = SpriteSheet.read(description, key, picture, item.name);
    for (const frame of sheet.textures.keys()) manager.addSubkey(frame, item);
    return sheet;
  }

  remove(_item: ResourceItem, sheet: unknown, manager: ResourceManager): void {
    if (sheet instanceof SpriteSheet) manager.destroy(sheet.pictureKey);
  }

  part(_item: ResourceItem, sheet: unknown, key: string): unknown {
    return sheet instanceof SpriteSheet ? sheet.textures.get(key) : undefined;
  }
}

class FontProcessor implements Processor {
  async load(item: ResourceItem, manager: ResourceManager): Promise<BitmapFont> {
    const description = text(await manager.readAs(item, 'text'));
    const [key, picture] = await pictureOf(item, pictureOfFont(description), manager);
    return BitmapFont.read(description, key, picture, item.name);
  }

  remove(_item: ResourceItem, font: unknown, manager: ResourceManager): void {
    if (font instanceof BitmapFont) manager.destroy(font.pictureKey);
  }
}

/** The tables' archive is unpacked by the host, which is faster than the client and needs no memory for it. */
class XYXMergeJsonZipProcessor extends MergeJsonZipProcessor {
  constructor(private readonly files: CachedFiles) {
    super();
  }

  override async load(item: ResourceItem, manager: ResourceManager): Promise<unknown> {
    log.Print(`start load zip: ${item.name}`);
    const bytes = await manager.readAs(item, 'bin');
    if (!(bytes instanceof Uint8Array)) throw new ResourceError(item.url);
    // The host would unpack a member that leads out of the folder; this refuses one, and unpacks nothing.
    unzip(bytes, '');
    log.Print('doUnZip begin');

    const { fs } = this.files;
    const dir = gGameLogic.FSDIR;
    const address = this.files.addressOf(item, manager);
    if (!IsCacheRes(item) && !(await this.files.keep(address, bytes))) throw new ResourceError(item.url, 'cannot be kept');
    if (!(await fs.Exsit(address, dir))) throw new ResourceError(item.url);
    const zip = fs.Path(address, dir);
    const folder = zip.slice(0, zip.lastIndexOf('/') + 1);
    if (!(await fs.Unzip(zip, 0, folder, 0))) throw new ResourceError(item.url, 'cannot be unpacked');

    const inner = folder + zip.slice(folder.length).split('_')[0];
    log.Print('doUnZip end');
    const tables = await fs.Read(inner, 0, E_FS_ENCODEDING.utf_8);
    await fs.UnLink(inner, 0);
    if (typeof tables !== 'string') throw new ResourceError(item.url, 'holds nothing');
    return takeTables(item, tables, manager);
  }
}
