import { gPlatform } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import type { HostCall } from '#core/host/MiniGameApi';
import { refusePage } from '#platform/resource/fetching';
import { ResourceError } from '#platform/resource/ResourceError';
import type { ResourceItem } from '#platform/resource/ResourceItem';
import type { ResourceManager } from '#platform/resource/ResourceManager';
import { gGameLogic } from '../start/GameLogic';
import { E_FS_ENCODEDING, FSDIR } from './FSBase';
import type { FSXYX } from './FSXYX';
import { IsCacheRes } from './IsCacheRes';

/** The path of the files in the mini-game's own package. */
const LOCAL_BAG_RES_PATH = 'innerRes/';

/** The hosts that read binary files from their cache incorrectly. */
const FORGETFUL_HOSTS = [22, 31];

/** Loads items on a mini-game host: from the file cache, the network or the game's own package. */
export class CachedFiles {
  /** The files that are being copied in the background, by address. */
  private readonly copying = new Map<string, Promise<unknown>>();

  constructor(readonly fs: FSXYX) {}

  addressOf(item: ResourceItem, manager: ResourceManager): string {
    return item.url.startsWith(LOCAL_BAG_RES_PATH) ? item.url : manager.addressOf(item);
  }

  /** The address from which a picture or a sound is loaded. Cacheable files are downloaded first, and this is then the local path. */
  async fileOf(item: ResourceItem, manager: ResourceManager): Promise<string> {
    const address = this.addressOf(item, manager);
    if (!this.fs.IsHttpPath(address) || !IsCacheRes(item)) return address;
    const local = this.local(address);
    const isThere = (await this.fs.Exsit(address, gGameLogic.FSDIR)) || (await this.download(address, local));
    // What finds no room on the device can still be shown.
    return isThere ? local : address;
  }

  async text(item: ResourceItem, manager: ResourceManager): Promise<string> {
    const address = this.addressOf(item, manager);
    if (!this.fs.IsHttpPath(address)) return this.readText(address);
    const dir = gGameLogic.FSDIR;
    const cached = IsCacheRes(item);
    if (cached && (await this.fs.Exsit(address, dir))) {
      const text = await this.fs.Read(address, dir, E_FS_ENCODEDING.utf_8);
      if (typeof text === 'string') return refusePage(address, text);
    }
    const text = refusePage(address, (await this.request(address, 'text')) as string);
    if (cached)
      this.copying.set(
        address,
        this.keep(address, text).then(() => this.copying.delete(address)),
      );
    return text;
  }

  async bytes(item: ResourceItem, manager: ResourceManager): Promise<Uint8Array> {
    const address = this.addressOf(item, manager);
    const dir = gGameLogic.FSDIR;
    const fromFile = async () => {
      const data = await this.fs.Read(address, dir, E_FS_ENCODEDING.array_buffer);
      if (data instanceof Uint8Array) return refusePage(address, data);
      throw new ResourceError(address);
    };
    if (!this.fs.IsHttpPath(address)) return fromFile();
    const cached = IsCacheRes(item);
    const isThere = cached && !FORGETFUL_HOSTS.includes(gPlatform.MidPlatform) && (await this.fs.Exsit(address, dir));
    if (isThere) return fromFile();
    const data = refusePage(address, new Uint8Array((await this.request(address, 'arraybuffer')) as ArrayBuffer));
    if (cached) {
      await this.keep(address, data);
      // On old systems, the file is only complete after it was read.
      if (needReadFile()) await this.fs.Read(address, dir, E_FS_ENCODEDING.array_buffer);
    }
    return data;
  }

  /** Deletes the cached file of an item. Returns false if there is none or it cannot be deleted. */
  async forget(item: ResourceItem, manager: ResourceManager): Promise<boolean> {
    const address = this.addressOf(item, manager);
    const dir = gGameLogic.FSDIR;
    await this.copying.get(address);
    const isCached = this.fs.IsHttpPath(address) && IsCacheRes(item) && (await this.fs.Exsit(address, dir));
    return isCached && this.fs.UnLink(address, dir);
  }

  async keep(address: string, data: string | Uint8Array): Promise<boolean> {
    await this.makeFolderFor(address);
    return this.fs.Write(address, gGameLogic.FSDIR, data);
  }

  private local(address: string): string {
    return this.fs.Path(address, gGameLogic.FSDIR);
  }

  private async makeFolderFor(address: string): Promise<void> {
    const local = this.local(address);
    await this.fs.MKdir(local.slice(0, local.lastIndexOf('/')), FSDIR.none);
  }

  private async readText(path: string): Promise<string> {
    const text = await this.fs.Read(path, FSDIR.none, E_FS_ENCODEDING.utf_8);
    if (typeof text === 'string') return text;
    throw new ResourceError(path);
  }

  /** Returns false if the host could not get or store the file. */
  private async download(url: string, filePath: string): Promise<boolean> {
    await this.makeFolderFor(url);
    const status = await this.fs.Download(url, filePath);
    if (status === undefined || status < 400) return status !== undefined;
    // Hosts store the server's error page as the file, so it must be deleted.
    await this.fs.UnLink(filePath, FSDIR.none);
    throw new ResourceError(url, `加载失败:${url}`);
  }

  private async request(url: string, responseType: 'arraybuffer' | 'text'): Promise<string | ArrayBuffer> {
    const answer = await call<{ statusCode: number; data: string | ArrayBuffer }>(url, this.fs.ctr?.request, (callbacks) => ({
      url,
      responseType,
      dataType: 'string',
      ...callbacks,
    })).catch(() => undefined);
    if (answer && answer.statusCode < 400 && (answer.data || answer.statusCode === 200)) return answer.data;
    log.Print(responseType === 'text' ? `加载失败:${url}` : `load binary error${url}`);
    throw new ResourceError(url);
  }
}

/** Runs an operation of the host. If the host does not have it, this counts as a failure. */
function call<T>(url: string, operation: ((options: never) => void) | undefined, options: (callbacks: HostCall<T>) => object): Promise<T> {
  return new Promise((resolve, reject) => {
    const fail = () => reject(new ResourceError(url));
    if (operation) operation(options({ success: resolve, fail }) as never);
    else fail();
  });
}

/** Whether the system is so old that it writes files with a delay. */
function needReadFile(): boolean {
  const { SDKVersion = '', system = '' } = gPlatform.SysInfo ?? {};
  const isOld = gPlatform.CompareSDKV(SDKVersion, '2.2.3') <= 0;
  return gPlatform.MidPlatform === 1 && isOld && String(system).split(' ')[0] === 'iOS';
}
