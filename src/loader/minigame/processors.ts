import { log } from '#core/host/log';
import { readSkinXml } from '#core/skin/SkinNode';
import { BitmapData, Texture } from '#platform/display/Texture';
import { host } from '#platform/host/Host';
import { text } from '#platform/resource/checked';
import { memberOf, type Processor } from '#platform/resource/processors';
import { ResourceError } from '#platform/resource/ResourceError';
import type { ResourceItem } from '#platform/resource/ResourceItem';
import type { ResourceManager } from '#platform/resource/ResourceManager';
import { readGrid } from '#platform/resource/SpriteSheet';
import { unzip } from '#platform/resource/zip';
import { Sound } from '#platform/sound/Sound';
import { MergeJsonZipProcessor, takeTables } from '../resource/MergeJsonZipProcessor';
import { gGameLogic } from '../start/GameLogic';
import { CachedFiles } from './CachedFiles';
import { E_FS_ENCODEDING, FSDIR } from './FSBase';
import type { FSXYX } from './FSXYX';
import { IsCacheRes } from './IsCacheRes';

/** How often a cached file with invalid JSON is loaded again. */
const JSON_RETRIES = 3;

/**
 * The processors that read each type of resource through the file cache of a mini-game host. Sheets and fonts are made from these types, as
 * in a page.
 */
export function miniGameProcessors(fs: FSXYX): Record<string, Processor> {
  const files = new CachedFiles(fs);
  const processors = {
    image: new ImageProcessor(files),
    bin: new BinaryProcessor(files),
    sound: new SoundProcessor(files),
    text: new TextProcessor(files),
    json: new JSONProcessor(files),
    mergeJsonZip: new XYXMergeJsonZipProcessor(files),
  };
  for (const processor of Object.values(processors)) forgetWhatFails(processor, files);
  return processors;
}

/** From now on, a file that cannot be read is deleted from the cache. Otherwise every further try would find the same one, even after a restart. */
function forgetWhatFails(processor: Processor, files: CachedFiles): void {
  const { load } = processor;
  processor.load = async (item, manager) => {
    try {
      return await load.call(processor, item, manager);
    } catch (error) {
      await files.forget(item, manager);
      throw error;
    }
  };
}

abstract class ZXProcessorBase implements Processor {
  constructor(protected readonly files: CachedFiles) {}

  abstract load(item: ResourceItem, manager: ResourceManager): Promise<unknown>;
}

class BinaryProcessor extends ZXProcessorBase {
  load(item: ResourceItem, manager: ResourceManager): Promise<Uint8Array> {
    return this.files.bytes(item, manager);
  }
}

class TextProcessor extends ZXProcessorBase {
  /** A skin is read once here, because its compiler could not have a copy deleted that was cut off. */
  async load(item: ResourceItem, manager: ResourceManager): Promise<string> {
    const text = await this.files.text(item, manager);
    if (item.type !== 'text' || !item.url.endsWith('.exml')) return text;
    if (text.startsWith('{')) JSON.parse(text);
    else readSkinXml(text);
    return text;
  }
}

class SoundProcessor extends ZXProcessorBase {
  async load(item: ResourceItem, manager: ResourceManager): Promise<Sound> {
    return new Sound(await host.sounds.decode(await this.files.bytes(item, manager)));
  }
}

class ImageProcessor extends ZXProcessorBase {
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

class JSONProcessor extends ZXProcessorBase {
  readonly part = memberOf;

  async load(item: ResourceItem, manager: ResourceManager): Promise<unknown> {
    for (let retries = 0; ; retries++) {
      try {
        return JSON.parse(text(await manager.readAs(item, 'text')));
      } catch (error) {
        if (!(error instanceof SyntaxError)) throw error;
        log.Print(`JSONProcessor error: ${error}`, item.url);
      }
      // Another try only makes sense if the cached copy was damaged.
      const forgotten = await this.files.forget(item, manager);
      if (!forgotten || retries >= JSON_RETRIES) throw new ResourceError(item.url, 'is no JSON');
    }
  }
}

/** Lets the host unpack the tables' archive, which is faster and needs less memory. */
class XYXMergeJsonZipProcessor extends MergeJsonZipProcessor {
  constructor(private readonly files: CachedFiles) {
    super();
  }

  override async load(item: ResourceItem, manager: ResourceManager): Promise<unknown> {
    log.Print(`start load zip: ${item.name}`);
    const bytes = await manager.readAs(item, 'bin');
    if (!(bytes instanceof Uint8Array)) throw new ResourceError(item.url);
    // This only checks the paths in the archive. It throws if one leads out of the folder, which the host would not notice.
    unzip(bytes, '');
    log.Print('doUnZip begin');

    const { fs } = this.files;
    const dir = gGameLogic.FSDIR;
    const address = this.files.addressOf(item, manager);
    if (!IsCacheRes(item) && !(await this.files.keep(address, bytes))) throw new ResourceError(item.url, 'cannot be kept');
    if (!(await fs.Exsit(address, dir))) throw new ResourceError(item.url);
    const zip = fs.Path(address, dir);
    const folder = zip.slice(0, zip.lastIndexOf('/') + 1);
    if (!(await fs.Unzip(zip, FSDIR.none, folder, FSDIR.none))) {
      // The archive may be damaged. It must be deleted, because otherwise it would be used again.
      await fs.UnLink(zip, FSDIR.none);
      throw new ResourceError(item.url, 'cannot be unpacked');
    }

    // Both "cfgjson_1a2b.zip" and "cfgjson.zip" contain "cfgjson".
    const inner = folder + zip.slice(folder.length).split(/[_.]/)[0];
    log.Print('doUnZip end');
    const tables = await fs.Read(inner, FSDIR.none, E_FS_ENCODEDING.utf_8);
    await fs.UnLink(inner, FSDIR.none);
    if (typeof tables !== 'string') throw new ResourceError(item.url, 'holds nothing');
    return takeTables(item, tables, manager);
  }
}
