import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import type { HostCall, MiniGameFileStats, MiniGameFiles } from '#core/host/MiniGameApi';
import { fields, list } from '#platform/resource/checked';
import { stored } from '../resource/stored';
import { gGameLogic } from '../start/GameLogic';
import { E_FS_ENCODEDING, FSBase, FSDIR } from './FSBase';

const ROOT = '/res';
const LOADER_FOLDER = 'zxloader';
const UNZIP_RETRIES = 3;

export enum E_FS_SATE {
  none = 0,
  exsited = 1,
}

type DownloadedFile = { statusCode: number; tempFilePath?: string };
type Outcome<T> = { ok: true; result: T } | { ok: false; message: string };

/** Turns the callbacks of a host function into a promise, which never rejects. */
function ask<T>(start: (callbacks: HostCall<T>) => void): Promise<Outcome<T>> {
  return new Promise((resolve) => {
    const fail = (failure?: { errMsg?: string }) => resolve({ ok: false, message: failure?.errMsg ?? 'failed' });
    try {
      start({ success: (result) => resolve({ ok: true, result }), fail });
    } catch (error) {
      fail({ errMsg: String(error) });
    }
  });
}

/** Whether the files have reached the host's limit. WeChat and TikTok say it in different words. */
const isFull = (message: string) => /limit (is )?exceeded/.test(message);

const withoutSlash = (path: string) => path.replace(/\/+$/, '');
const baseName = (path: string) => path.slice(path.lastIndexOf('/') + 1);
const folderOf = (path: string) => path.slice(0, path.lastIndexOf('/'));

/** A path without the parts that would lead out of its folder. */
const inside = (path: string) =>
  path
    .split('/')
    .filter((part) => part !== '..' && part !== '.')
    .join('/');

/**
 * The downloaded files of a mini-game in the host's file system. There is one folder for the launcher and one for each resource version.
 */
export class FSXYX extends FSBase {
  private fs!: MiniGameFiles;
  private recursive = false;
  /** The known states of files and folders, by full path. */
  private readonly fs_cache = new Map<string, E_FS_SATE>();
  private rcN = '';
  private cleaning?: Promise<void>;
  private removingErrors?: Promise<void>;

  override async Init(): Promise<void> {
    await super.Init();
    const { ctr, recursive } = gPlatform.PTCtr;
    if (!ctr?.getFileSystemManager) throw new Error('the host has no file system');
    this.fs = ctr.getFileSystemManager();
    this.recursive = recursive;
    log.Print(`use recursive: ${recursive}`);
  }

  // ---- paths

  override get RC_N(): string {
    return this.rcN;
  }

  private get userData(): string {
    return this.ctr?.env?.USER_DATA_PATH ?? '';
  }

  ABSPath(path: string): string {
    return path.startsWith(this.userData) ? path : `${this.userData}/${path}`;
  }

  PathPre(dir: FSDIR): string {
    const root = this.userData + ROOT;
    if (dir === FSDIR.loader) return `${root}/${LOADER_FOLDER}`;
    return dir === FSDIR.version && this.rcN ? `${root}/${this.rcN}` : root;
  }

  override Path(path: string, dir: FSDIR): string {
    if (dir === FSDIR.none) return path;
    const folder = this.PathPre(dir);
    if (!path) return folder;
    if (path.startsWith(folder)) return folder + inside(path.slice(folder.length));
    if (!this.IsHttpPath(path)) return `${folder}/${inside(path)}`;
    const from = path.indexOf('resource/');
    // Files outside of "resource/" are stored under their whole address.
    return `${folder}/${inside(from >= 0 ? path.slice(from) : path.replace(/^https?:\/\//, 'ext/'))}`;
  }

  // ---- single files

  SetFSState(path: string, state: E_FS_SATE): void {
    this.fs_cache.set(path, state);
  }

  override async Exsit(path: string, dir: FSDIR): Promise<boolean> {
    const full = this.Path(path, dir);
    const known = this.fs_cache.get(full);
    if (known !== undefined) return known === E_FS_SATE.exsited;
    const { ok } = await ask((callbacks) => this.fs.access({ path: full, ...callbacks }));
    this.SetFSState(full, ok ? E_FS_SATE.exsited : E_FS_SATE.none);
    return ok;
  }

  override async Read(path: string, dir: FSDIR, as: E_FS_ENCODEDING): Promise<string | Uint8Array | null> {
    const filePath = this.Path(path, dir);
    const encoding = as === E_FS_ENCODEDING.utf_8 ? ({ encoding: 'utf-8' } as const) : {};
    const answer = await ask<{ data: string | ArrayBuffer }>((callbacks) => this.fs.readFile({ filePath, ...encoding, ...callbacks }));
    if (!answer.ok) {
      log.Print(`readFile: ${filePath}----${answer.message}`);
      return null;
    }
    this.SetFSState(filePath, E_FS_SATE.exsited);
    const { data } = answer.result;
    return typeof data === 'string' ? data : new Uint8Array(data);
  }

  override async Write(path: string, dir: FSDIR, data: string | Uint8Array): Promise<boolean> {
    const filePath = this.Path(path, dir);
    const content = typeof data === 'string' ? data : (data.slice().buffer as ArrayBuffer);
    const encoding = typeof data === 'string' ? 'utf-8' : 'binary';
    const answer = await this.withRoom(filePath, (callbacks) => this.fs.writeFile({ filePath, data: content, encoding, ...callbacks }));
    return this.noteStored('WriteFile', filePath, answer);
  }

  /** Downloads a file to this path. Returns the server's status; undefined if the host could not get or store the file. */
  async Download(url: string, filePath: string): Promise<number | undefined> {
    const download = this.ctr?.downloadFile;
    if (!download) return undefined;
    const answer = await this.withRoom<DownloadedFile>(filePath, (callbacks) => download({ url, filePath, ...callbacks }));
    const { statusCode, tempFilePath }: Partial<DownloadedFile> = answer.ok ? answer.result : {};
    const from = tempFilePath || filePath;
    const move = (callbacks: HostCall) => this.fs.saveFile({ tempFilePath: from, filePath, ...callbacks });
    const stored = from === filePath ? answer : await this.withRoom(filePath, move);
    return this.noteStored('downloadFile', filePath, stored) ? statusCode : undefined;
  }

  /** Runs an operation that stores a file. If the host has no room for it, others are deleted first. */
  private async withRoom<T>(filePath: string, start: (callbacks: HostCall<T>) => void): Promise<Outcome<T>> {
    const answer = await ask(start);
    if (answer.ok || !isFull(answer.message)) return answer;
    await this.ExceededDoClean();
    await this.MKdir(folderOf(filePath), FSDIR.none);
    return ask(start);
  }

  private noteStored(operation: string, filePath: string, answer: Outcome<unknown>): boolean {
    if (answer.ok) this.SetFSState(filePath, E_FS_SATE.exsited);
    else log.Print(`${operation}: ${filePath}----${answer.message}`);
    return answer.ok;
  }

  override async UnLink(path: string, dir: FSDIR): Promise<boolean> {
    if (!(await this.Exsit(path, dir))) return true;
    return this.remove(this.Path(path, dir));
  }

  private async remove(filePath: string): Promise<boolean> {
    const answer = await ask((callbacks) => this.fs.unlink({ filePath, ...callbacks }));
    if (answer.ok) this.SetFSState(filePath, E_FS_SATE.none);
    else log.Print(`rmfile error: ${answer.message}`);
    return answer.ok;
  }

  // ---- folders

  override async MKdir(path: string, dir: FSDIR): Promise<boolean> {
    const full = withoutSlash(this.Path(path, dir));
    if (await this.Exsit(full, FSDIR.none)) return true;
    if (this.recursive) return this.makeFolder(full, true);
    let folder = this.userData;
    for (const part of full.slice(this.userData.length).split('/').filter(Boolean)) {
      folder += `/${part}`;
      if (!(await this.Exsit(folder, FSDIR.none)) && !(await this.makeFolder(folder, false))) return false;
    }
    return true;
  }

  private async makeFolder(dirPath: string, recursive: boolean): Promise<boolean> {
    const answer = await ask((callbacks) => this.fs.mkdir({ dirPath, ...(recursive && { recursive }), ...callbacks }));
    const ok = answer.ok || answer.message.includes('already exists');
    if (ok) this.SetFSState(dirPath, E_FS_SATE.exsited);
    else log.Print(`mkdir error: ${answer.ok ? '' : answer.message}`);
    return ok;
  }

  override async RmDir(path: string, dir: FSDIR): Promise<boolean> {
    const full = withoutSlash(this.Path(path, dir));
    if (this.recursive) {
      const { ok } = await this.removeFolder(full, true);
      this.forgetBelow(full);
      return ok;
    }
    if (!(await this.Exsit(full, FSDIR.none))) return true;
    const { folders, files } = await this.ReadDir(full, FSDIR.none);
    await Promise.all(files.map((file) => this.remove(file)));
    // The deepest folders come first, because only empty folders can be deleted.
    for (const folder of folders.reverse()) await this.removeFolder(folder, false);
    return true;
  }

  private async removeFolder(dirPath: string, recursive: boolean): Promise<Outcome<unknown>> {
    const answer = await ask((callbacks) => this.fs.rmdir({ dirPath, ...(recursive && { recursive }), ...callbacks }));
    if (answer.ok) this.SetFSState(dirPath, E_FS_SATE.none);
    return answer;
  }

  private forgetBelow(folder: string): void {
    for (const path of this.fs_cache.keys()) if (path.startsWith(`${folder}/`)) this.fs_cache.delete(path);
  }

  /** Deletes everything in a folder, but not the folder itself. */
  async CleanDir(path: string, dir: FSDIR): Promise<boolean> {
    const full = withoutSlash(this.Path(path, dir));
    const names = await this.namesIn(full);
    if (!names.ok) {
      log.Print(`CleanDir: ${full}---- ${names.message}`);
      return false;
    }
    await Promise.all(
      names.result.map(async (name) => {
        const entry = `${full}/${name}`;
        const isFolder = await this.isFolder(entry);
        if (isFolder !== undefined) await (isFolder ? this.RmDir(entry, FSDIR.none) : this.remove(entry));
      }),
    );
    return true;
  }

  /** All folders and files in a folder, including itself. Each folder comes before its content. */
  async ReadDir(path: string, dir: FSDIR): Promise<{ folders: string[]; files: string[] }> {
    const folders = [withoutSlash(this.Path(path, dir))];
    const files: string[] = [];
    for (const folder of folders) {
      const names = await this.namesIn(folder);
      for (const name of names.ok ? names.result : []) {
        const entry = `${folder}/${name}`;
        if (await this.isFolder(entry)) folders.push(entry);
        else files.push(entry);
      }
    }
    return { folders, files };
  }

  private async namesIn(dirPath: string): Promise<Outcome<string[]>> {
    const answer = await ask<{ files?: string[]; data?: string[] }>((callbacks) => this.fs.readdir({ dirPath, ...callbacks }));
    return answer.ok ? { ok: true, result: answer.result.files ?? answer.result.data ?? [] } : answer;
  }

  /** Whether a path is a folder; undefined if the host does not know. */
  private async isFolder(path: string): Promise<boolean | undefined> {
    const answer = await ask<{ stats?: MiniGameFileStats; stat?: MiniGameFileStats }>((callbacks) => this.fs.stat({ path, ...callbacks }));
    return answer.ok ? (answer.result.stats ?? answer.result.stat)?.isDirectory() : undefined;
  }

  // ---- archives and the host's limit

  override async Unzip(zip: string, zipDir: FSDIR, target: string, targetDir: FSDIR): Promise<boolean> {
    const zipFilePath = this.Path(zip, zipDir);
    const targetPath = this.Path(target, targetDir);
    const attempt = () => ask((callbacks) => this.fs.unzip({ zipFilePath, targetPath, ...callbacks }));
    const first = await attempt();
    if (first.ok) return true;
    log.Print(`unzip: ${first.message}`);
    if (!isFull(first.message)) return false;
    await this.ExceededDoClean();
    for (let failures = 0; failures <= UNZIP_RETRIES; failures++)
      if ((await attempt()).ok) {
        log.Print('二次UnZip成功');
        return true;
      }
    log.error('文件缓存超出限制');
    return false;
  }

  /** Makes space by deleting the files that are easiest to download again. Calls during a run get the promise of this run. */
  ExceededDoClean(): Promise<void> {
    this.cleaning ??= this.makeRoom().finally(() => {
      this.cleaning = undefined;
    });
    return this.cleaning;
  }

  private async makeRoom(): Promise<void> {
    if (!this.rcN) {
      log.Print('storage exceeded maxsize. do clean all');
      await this.CleanDir('', FSDIR.root);
      return;
    }
    log.Print('HAS loaded VCS and storage exceeded maxsize yet. do clean rcN');
    const clean = async (folder: string) => {
      log.Print(`exceeded do clean ${folder}`);
      await this.CleanDir(folder, FSDIR.version);
      log.Print(`exceeded do clean ${folder} End`);
    };
    await Promise.all(gGameCfg.exceedsCleans.map(clean));
    log.Print('exceeded do clean all End');
  }

  // ---- renewals

  override async MKRCDIR(): Promise<void> {
    const pieces = gGameCfg.resurl.split('/wx/');
    const folder = pieces.length === 2 ? pieces[1] : '';
    this.rcN = folder.split('/')[0];
    const version = this.PathPre(FSDIR.version);
    if (!(await this.Exsit('', FSDIR.root))) {
      stored.vcs.set(gGameCfg.vcs);
      stored.versionFolder.set(folder);
      this.MKdir(version, FSDIR.none);
    } else if (await this.Exsit(version, FSDIR.none)) this.checkVersionList();
    else {
      await this.leaveOldVersion(folder);
      stored.vcs.set(gGameCfg.vcs);
      this.MKdir(version, FSDIR.none);
    }
  }

  private checkVersionList(): void {
    const known = stored.vcs.get();
    if (!known) stored.vcs.set(gGameCfg.vcs);
    else if (known !== gGameCfg.vcs) {
      log.Print(`vcs ${known} => ${gGameCfg.vcs}`);
      gGameLogic.LoadVCS();
    }
  }

  private async leaveOldVersion(folder: string): Promise<void> {
    const old = stored.versionFolder.get();
    if (old && old !== folder) {
      log.Print(`清除rc_n${old}`);
      await this.CleanDir(old, FSDIR.root);
    }
    stored.versionFolder.set(folder);
  }

  /** Deletes outdated files. Without a version list this does nothing, and the next start tries again. */
  override async FlashVCS(versions: unknown): Promise<void> {
    const current = fields(versions).files;
    if (!Array.isArray(current)) return;
    const wanted = new Set(list(current));
    const { files } = await this.ReadDir('', FSDIR.version);
    const stale = files.filter((file) => !wanted.has(baseName(file)));
    for (const file of stale) log.Print(`rmfile: ${file}`);
    await Promise.all(stale.map((file) => this.remove(file)));
    stored.vcs.set(gGameCfg.vcs);
    log.Print('flash vcs success!!!');
  }

  override async FlashZXLoader(): Promise<void> {
    const old = stored.loader.get();
    if (old === gGameCfg.loaderCFG) return;
    if (old) {
      await this.CleanDir('', FSDIR.loader);
      this.MKdir('', FSDIR.loader);
    }
    stored.loader.set(gGameCfg.loaderCFG);
  }

  override RMErroDir(): Promise<void> {
    this.removingErrors ??= Promise.all([this.removeMisplaced(), this.removeForeignManifests()]).then(() => {
      this.removingErrors = undefined;
    });
    return this.removingErrors;
  }

  /** Deletes the resources that earlier versions stored directly in the root folder. */
  private async removeMisplaced(): Promise<void> {
    if (!(await this.Exsit('resource', FSDIR.root))) return;
    await this.RmDir('resource', FSDIR.root);
    log.Print('HAS removed error resource!!!=========');
  }

  /** Deletes manifests that do not belong to the launcher from the loader folder. */
  private async removeForeignManifests(): Promise<void> {
    const folder = this.Path('resource', FSDIR.loader);
    if (!(await this.Exsit(folder, FSDIR.none))) return;
    const names = await this.namesIn(folder);
    if (!names.ok) return log.Print(`RMEroDir: ${folder}---- ${names.message}`);
    for (const name of names.result) {
      if (!name.includes('resource_') || name.includes('resource_loader')) continue;
      log.Print(name);
      this.remove(`${folder}/${name}`);
    }
  }
}
