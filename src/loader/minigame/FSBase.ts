import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import type { MiniGameApi } from '#core/host/MiniGameApi';
import { stored } from '../resource/stored';

/** The folder to which a path is relative. */
export enum FSDIR {
  /** The path is complete. */
  none = 0,
  /** The files of the launcher. */
  loader = 1,
  root = 2,
  /** The files of this resource version. */
  version = 3,
}

export enum E_FS_ENCODEDING {
  utf_8 = 0,
  array_buffer = 1,
}

/** The cache of downloaded files. In a page the browser caches files itself, so the methods here do nothing. */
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

  /** The name of the folder for this resource version. */
  get RC_N(): string {
    return '';
  }

  async Exsit(_path: string, _dir: FSDIR): Promise<boolean> {
    return false;
  }

  /** Reads a file. Returns null if this fails. */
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

  /** Prepares the folder for this resource version. */
  async MKRCDIR(): Promise<void> {}

  /** Deletes the files that are not in the version list. */
  async FlashVCS(list: unknown): Promise<void> {
    if (list) stored.vcs.set(gGameCfg.vcs);
  }

  /** Deletes files of other manifests from the loader folder. */
  async FlashZXLoader(): Promise<void> {}

  /** Deletes files in wrong places. */
  async RMErroDir(): Promise<void> {}
}
