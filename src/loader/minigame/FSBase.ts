import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import type { MiniGameApi } from '#core/host/MiniGameApi';
import { stored } from '../resource/stored';

/** Which folder a path is meant in. */
export enum FSDIR {
  /** The path as it is. */
  none = 0,
  /** The launcher's own files. */
  loader = 1,
  root = 2,
  /** The files of this resource version. */
  version = 3,
}

export enum E_FS_ENCODEDING {
  utf_8 = 0,
  array_buffer = 1,
}

/** The cache of downloaded files. A page has none: the browser caches by itself, so everything here is done at once. */
export class FSBase {
  ctr?: MiniGameApi;

  async Init(): Promise<void> {
    this.ctr = gPlatform.PTCtr.ctr;
  }

  IsHttpPath(path: string): boolean {
    return /^https?:\/\//.test(path);
  }

  Path(path: string, _dir: FSDIR): string {
    return path;
  }

  /** Name of the folder of this resource version. */
  get RC_N(): string {
    return '';
  }

  async Exsit(_path: string, _dir: FSDIR): Promise<boolean> {
    return false;
  }

  /** None when the file cannot be read. */
  async Read(_path: string, _dir: FSDIR, _as: E_FS_ENCODEDING): Promise<string | Uint8Array | null> {
    return null;
  }

  async Write(_path: string, _dir: FSDIR, _data: string | Uint8Array): Promise<boolean> {
    return true;
  }

  async UnLink(_path: string, _dir: FSDIR): Promise<boolean> {
    return true;
  }

  async MKdir(_path: string, _dir: FSDIR): Promise<boolean> {
    return true;
  }

  async RmDir(_path: string, _dir: FSDIR): Promise<boolean> {
    return true;
  }

  async Unzip(_zip: string, _zipDir: FSDIR, _target: string, _targetDir: FSDIR): Promise<boolean> {
    return false;
  }

  /** Prepares the folder of this resource version. */
  async MKRCDIR(): Promise<void> {}

  /** Drops the files that the version list does not name. */
  async FlashVCS(list: unknown): Promise<void> {
    if (list) stored.vcs.set(gGameCfg.vcs);
  }

  /** Sees to it that the loader folder holds nothing of another manifest. */
  async FlashZXLoader(): Promise<void> {}

  /** Removes files that lie in the wrong place. */
  async RMErroDir(): Promise<void> {}
}
