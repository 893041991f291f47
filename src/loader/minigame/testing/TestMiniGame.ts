import type { HostCall, MiniGameApi, MiniGameFiles, MiniGameSystemInfo } from '#core/host/MiniGameApi';
import type { MiniGameTouch } from '#platform/host/miniGame/MiniGameServices';

export type Content = string | ArrayBuffer;

/** Kept for this host. A test may take them away from the client, because real hosts lack them. */
const { queueMicrotask, TextEncoder } = globalThis;

const sizeOf = (content: Content) => (typeof content === 'string' ? content.length : content.byteLength);
const parentOf = (path: string) => path.slice(0, path.lastIndexOf('/'));

/** Unless the game asks for a string, hosts hand over what a JSON file holds. */
export function parsed(data: Content): Content {
  try {
    return typeof data === 'string' ? JSON.parse(data) : data;
  } catch {
    return data;
  }
}

/** A mini-game host in memory, with a limit for files and a network whose answers the test defines. */
export class TestMiniGame implements MiniGameApi {
  readonly env = { USER_DATA_PATH: 'usr://data' };
  readonly files = new Map<string, Content>();
  readonly folders = new Set<string>([this.env.USER_DATA_PATH]);
  /** The files on the network, by address. Other addresses do not answer. */
  readonly network = new Map<string, Content>();
  /** All requested addresses, in order. */
  readonly asked: string[] = [];
  /** The limit for the total size of the files in bytes. */
  limit = Number.POSITIVE_INFINITY;
  /** The content of archives, by their paths. */
  readonly archives = new Map<string, Record<string, string>>();

  constructor(private readonly system: MiniGameSystemInfo = { SDKVersion: '2.10.0' }) {}

  /** The game's listeners for input. */
  private readonly listeners: Record<string, ((event: never) => void) | undefined> = {};
  private readonly heard = (name: string) => (listener: (event: never) => void) => {
    this.listeners[name] = listener;
  };
  onTouchStart = this.heard('start');
  onTouchEnd = this.heard('end');
  onKeyboardInput = this.heard('input');

  /** Taps the screen at a position in pixels. */
  tap(x: number, y: number): void {
    for (const name of ['start', 'end']) this.listeners[name]?.({ changedTouches: [this.touchAt(x, y)] } as never);
  }

  protected touchAt(clientX: number, clientY: number): MiniGameTouch {
    return { identifier: 0, clientX, clientY };
  }

  type(value: string): void {
    this.listeners.input?.({ value } as never);
  }

  /** Returns a canvas without a drawing context. */
  createCanvas = () => ({ getContext: () => null }) as unknown as HTMLCanvasElement;

  getSystemInfoSync = (): MiniGameSystemInfo => this.system;
  getFileSystemManager = (): MiniGameFiles => this.fs;

  /** The paths of all files, relative to the user's folder. */
  get list(): string[] {
    return [...this.files.keys()].map((path) => path.slice(this.env.USER_DATA_PATH.length + 1)).sort();
  }

  put(path: string, content: Content): void {
    const full = `${this.env.USER_DATA_PATH}/${path}`;
    for (let folder = parentOf(full); folder.length > this.env.USER_DATA_PATH.length; folder = parentOf(folder)) this.folders.add(folder);
    this.files.set(full, content);
  }

  downloadFile: MiniGameApi['downloadFile'] = ({ url, filePath, ...calls }) => {
    this.fetch(url, calls, (data) => this.write(filePath, data));
  };

  request: MiniGameApi['request'] = ({ url, responseType, dataType, success, fail }) => {
    const answered = ({ statusCode, data }: { statusCode: number; data: Content }) =>
      success?.({ statusCode, data: dataType === 'string' ? data : parsed(data) });
    this.fetch(url, { success: answered, fail }, () => {}, responseType === 'arraybuffer');
  };

  private fetch(
    url: string,
    { success, fail }: HostCall<{ statusCode: number; data: Content }>,
    take: (data: Content) => void,
    binary = false,
  ): void {
    this.asked.push(url);
    const data = this.network.get(url);
    if (data === undefined) fail?.({ errMsg: 'no answer' });
    else {
      take(data);
      success?.({
        statusCode: 200,
        data: binary && typeof data === 'string' ? (new TextEncoder().encode(data).buffer as ArrayBuffer) : data,
      });
    }
  }

  /** The files in an archive, by name. */
  protected unpack(path: string): Record<string, string> {
    return this.archives.get(path) ?? {};
  }

  protected write(path: string, content: Content): void {
    if (!this.folders.has(parentOf(path))) throw new Error(`no folder for ${path}`);
    let size = sizeOf(content);
    for (const [other, held] of this.files) if (other !== path) size += sizeOf(held);
    if (size > this.limit) throw new Error('the maximum size of the file storage limit is exceeded');
    this.files.set(path, content);
  }

  private readonly fs: MiniGameFiles = {
    access: ({ path, ...calls }) => answer(calls, () => need(this.files.has(path) || this.folders.has(path))),
    readFile: ({ filePath, encoding, ...calls }) =>
      answer(calls, () => {
        const data = this.files.get(filePath);
        need(data !== undefined);
        return { data: encoding || typeof data !== 'string' ? (data as Content) : (new TextEncoder().encode(data).buffer as ArrayBuffer) };
      }),
    writeFile: ({ filePath, data, ...calls }) => answer(calls, () => this.write(filePath, data)),
    saveFile: ({ tempFilePath, filePath, ...calls }) =>
      answer(calls, () => {
        this.write(filePath, this.files.get(tempFilePath) ?? '');
        need(this.files.delete(tempFilePath));
      }),
    unlink: ({ filePath, ...calls }) => answer(calls, () => need(this.files.delete(filePath))),
    mkdir: ({ dirPath, recursive, ...calls }) =>
      answer(calls, () => {
        need(recursive || this.folders.has(parentOf(dirPath)));
        for (let folder = dirPath; folder.length > this.env.USER_DATA_PATH.length; folder = parentOf(folder)) this.folders.add(folder);
      }),
    rmdir: ({ dirPath, recursive, ...calls }) =>
      answer(calls, () => {
        const below = (path: string) => path.startsWith(`${dirPath}/`);
        const [files, folders] = [[...this.files.keys()].filter(below), [...this.folders].filter(below)];
        need(this.folders.has(dirPath) && (recursive || !(files.length + folders.length)));
        for (const file of files) this.files.delete(file);
        for (const folder of [...folders, dirPath]) this.folders.delete(folder);
      }),
    readdir: ({ dirPath, ...calls }) =>
      answer(calls, () => {
        need(this.folders.has(dirPath));
        const all = [...this.files.keys(), ...this.folders].filter((path) => parentOf(path) === dirPath);
        return { files: all.map((path) => path.slice(dirPath.length + 1)) };
      }),
    stat: ({ path, ...calls }) =>
      answer(calls, () => {
        const stats = { isDirectory: () => this.folders.has(path) };
        return this.system.SDKVersion === '2.2.0' ? { stat: stats } : { stats };
      }),
    unzip: ({ zipFilePath, targetPath, ...calls }) =>
      answer(calls, () => {
        for (const [name, text] of Object.entries(this.unpack(zipFilePath))) this.write(`${targetPath.replace(/\/$/, '')}/${name}`, text);
      }),
  };
}

function need(condition: boolean): void {
  if (!condition) throw new Error('no such file or directory');
}

/** Answers like the hosts: later and by callback. */
function answer<T>({ success, fail }: HostCall<T>, run: () => T): void {
  queueMicrotask(() => {
    let result: T;
    try {
      result = run();
    } catch (error) {
      fail?.({ errMsg: String(error) });
      return;
    }
    success?.(result);
  });
}
