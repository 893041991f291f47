import { type ChildProcess, spawn } from 'node:child_process';
import { createHash, randomUUID } from 'node:crypto';
import { EventEmitter, once } from 'node:events';
import { readdirSync, readFileSync } from 'node:fs';
import { findFiles } from '../../features/find';
import { hanCharacters } from './hanFont';
import { Store } from './Store';
import { filesIn, modulesOf } from './sourcesOf';

const TABLE_CLASSES = 'src/game/data/tables';
/** The store that all builds share. */
export const STORE = '.cache/content/files';
const SCRIPT = 'world/content/build/build.ts';
/** A few more than there are threads for them, so that no thread waits for work. All at once would take gigabytes of memory. */
const PICTURES_AT_ONCE = 10;

type Files = Map<string, Uint8Array>;

/** Builds the parts of the local world's content that have changed. Returns all files by path ("resource/default.res.json"). */
export function buildContent(): Promise<Files> {
  const build = new ContentBuild();
  build.begin();
  return build.files;
}

/** The same for those who cannot wait for all files. */
export class ContentBuild {
  readonly files: Promise<Files>;
  private readonly store: Store;
  /** The process that makes the files. There is none if no source has changed. */
  private maker?: ChildProcess;
  /** Raises an event when a file that somebody waits for is made, with its name in the store. Any number may wait. */
  private readonly made = new EventEmitter().setMaxListeners(0);

  /** Loads the sources, but makes nothing yet. */
  constructor(folder = STORE) {
    this.store = new Store(folder);
    this.files = this.build(folder);
    // A build can fail before anybody waits for its files.
    this.files.catch(() => {});
  }

  /** Begins to make the files. `atOnce` is the number of pictures that are drawn at the same time. A second call adds so many to them. */
  begin(atOnce = PICTURES_AT_ONCE): void {
    this.tell(atOnce);
  }

  /** Returns a file as soon as it is made, and has it made before the others. Returns nothing if there is no such file. */
  async get(path: string): Promise<Uint8Array | undefined> {
    const last = this.files.then(
      (files) => files.get(path),
      () => undefined,
    );
    if (!this.maker?.connected) return last;
    this.tell(path);
    const made = once(this.made, `file ${path}`).then(([name]) => (name ? this.store.read(name) : undefined));
    return Promise.race([made, last]);
  }

  private tell(message: number | string): void {
    // The process may just have ended. Then `files` has what is asked for.
    this.maker?.send(message, () => {});
  }

  private async build(folder: string): Promise<Files> {
    const sources = digestOfSources();
    const known = this.store.readBuild(sources);
    if (known) return known;

    // The build has a temporary name until it is certain that no source has changed meanwhile.
    const fresh = randomUUID();
    this.maker = start([SCRIPT, folder, fresh]);
    let problem = '';
    this.maker.on('message', (message: string | [path: string, name: string | null]) => {
      if (typeof message === 'string') problem = ` ${message}`;
      else this.made.emit(`file ${message[0]}`, message[1]);
    });
    const [code, signal] = await once(this.maker, 'close');
    if (signal) throw new Error(`The content could not be built. Its process was killed (${signal}). It needs 1 GB of memory.`);
    if (code) throw new Error(`The content could not be built.${problem}`);
    const files = this.store.readBuild(fresh);
    if (!files) throw new Error(`The content has vanished from ${folder}.`);
    if (digestOfSources() === sources) this.store.rename(fresh, sources);
    return files;
  }
}

/** A digest of the modules that the build runs, of the content's own files and of the packages. */
function digestOfSources(): string {
  // The client needs a document for each class of a table.
  const digest = createHash('sha256').update(readdirSync(TABLE_CLASSES).join()).update(hanCharacters());
  const modules = modulesOf(SCRIPT);
  for (const file of findFiles('content.ts')) modulesOf(file, modules);
  for (const file of new Set([...modules, ...filesIn('world/content'), ...findFiles(/\.(?:json|xml)$/), 'package-lock.json']))
    digest.update(file).update(readFileSync(file));
  return digest.digest('hex');
}

/** Runs a script in a new process, which reads the sources as they are now. */
function start(args: string[]): ChildProcess {
  // Pictures are drawn by the threads of Node's pool. The other settings give free memory back: by default, each thread keeps much of it.
  const env = { ...process.env, UV_THREADPOOL_SIZE: '8', MALLOC_ARENA_MAX: '2', MIMALLOC_PURGE_DELAY: '0' };
  return spawn(process.execPath, ['--import', 'tsx', ...args], { env, stdio: ['ignore', 'inherit', 'inherit', 'ipc'] });
}
