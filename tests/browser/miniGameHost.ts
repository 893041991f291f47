/**
 * Mini-game hosts that run a built folder, and really draw, load and connect. They run in a worker, which has no page, like a real host. The
 * local world replaces the network.
 */
import { strFromU8, unzipSync } from 'fflate';
import type { MiniGameApi, MiniGameHostName } from '#core/host/MiniGameApi';
import { type Content, parsed, TestMiniGame } from '#loader/minigame/testing/TestMiniGame';
import type { DisplayObject } from '#platform/display/DisplayObject';
import type { MiniGamePicture, MiniGameSocket, MiniGameTouch } from '#platform/host/miniGame/MiniGameServices';
import { asOnPhones } from './asOnPhones';

declare function importScripts(address: string): void;

/** What a worker has, but a phone's host does not. The client must run without it. */
const ONLY_IN_BROWSERS = `
  addEventListener atob btoa createImageBitmap crypto fetch location navigator performance queueMicrotask self structuredClone
  AbortController Blob CompressionStream DecompressionStream Event EventTarget FileReader FontFace ImageBitmap ImageData Intl OffscreenCanvas
  Path2D Proxy TextDecoder TextEncoder URL URLSearchParams WebAssembly WebGL2RenderingContext WebGLRenderingContext WebSocket XMLHttpRequest`;
/** Functions that are too new for old phones. */
const NEW_FUNCTIONS =
  'at findLast findLastIndex flat flatMap fromEntries hasOwn matchAll replaceAll toReversed toSorted toSpliced trimEnd trimStart with';
/** What this host itself needs of that. */
const { createImageBitmap, fetch, location, Blob, OffscreenCanvas, URL, WebSocket } = globalThis;

const contextOf = OffscreenCanvas.prototype.getContext as (type: string, options?: object) => OffscreenRenderingContext | null;

const SCREEN = { screenWidth: 270, screenHeight: 480 };
const FRAME_MS = 30;
const MOST_LOOKS = 4000;

/** Like WeChat. */
class WorkerMiniGame extends TestMiniGame {
  readonly screen = new OffscreenCanvas(SCREEN.screenWidth, SCREEN.screenHeight);
  private canvases = 0;
  /** What the host's message box says. The player has no answer to it. */
  message = '';

  /** `api` is the name by which the modules of the mini-game know the host's functions. */
  constructor(private readonly api: MiniGameHostName) {
    super();
  }

  /** Runs a module of the mini-game, and returns its exports. It must do without `globalThis`, which some hosts lack. */
  private readonly require = (path: string): object => {
    const known = this.modules.get(path);
    if (known) return known.exports;
    const module = { exports: {} };
    this.modules.set(path, module);
    const require = (other: string) => this.require(new URL(other, `https://game/${path}`).pathname.slice(1));
    globalThis.define = (run) => run(require, module, module.exports, this);
    const code = `define(function (require, module, exports, ${this.api}, globalThis) {${this.files.get(path)}\n})`;
    importScripts(URL.createObjectURL(new Blob([code])));
    return module.exports;
  };
  private readonly modules = new Map<string, { exports: object }>();
  private hasNetwork = false;

  start(): void {
    requestAnimationFrame(() => {
      this.isMeasured = true;
    });
    this.require('game.js');
  }

  /** As on Android phones, the size of the screen is wrong before the first frame. */
  override getSystemInfoSync = () => ({ ...SCREEN, ...(!this.isMeasured && { screenHeight: SCREEN.screenWidth }), SDKVersion: '2.10.0' });
  private isMeasured = false;

  /** The first time, there is no network. */
  loadSubpackage({ name, success, fail }: { name: string; success(): void; fail(): void }): void {
    const { subPackages } = JSON.parse(String(this.files.get('game.json')));
    const found = subPackages.find((one: { name: string }) => one.name === name);
    const isLoaded = this.hasNetwork && found;
    this.hasNetwork = true;
    if (isLoaded) this.require(`${found.root}game.js`);
    setTimeout(isLoaded ? success : fail);
  }

  showModal: MiniGameApi['showModal'] = ({ content }) => {
    this.message = content;
  };

  /** The first canvas is the screen. As on iPhones, nothing is seen of what WebGL 2 draws. Canvases send no events. */
  override createCanvas = () => {
    const canvas = this.canvases++ ? new OffscreenCanvas(1, 1) : this.screen;
    const getContext = (type: string, options?: object) => {
      if (type !== 'webgl') return contextOf.call(type === 'webgl2' ? new OffscreenCanvas(1, 1) : canvas, type, options);
      const gl = asOnPhones(contextOf.call(canvas, type, options) as WebGLRenderingContext);
      if (canvas === this.screen) this.gl = gl;
      return gl;
    };
    return Object.assign(canvas, { getContext, addEventListener: undefined }) as unknown as HTMLCanvasElement;
  };

  /** On a slow machine the game asks whether to show less. This setting answers the question in advance. */
  getStorageSync(key: string): string {
    return key === 'lowFrame' ? '1' : '';
  }

  private gl?: WebGLRenderingContext;

  finishDrawing(): void {
    const { gl } = this;
    gl?.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
  }

  /** The number of different colours on the screen. */
  colours(): number {
    const { width, height } = this.screen;
    const copy = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true });
    copy?.drawImage(this.screen, 0, 0);
    return new Set(new Uint32Array(copy?.getImageData(0, 0, width, height).data.buffer ?? [])).size;
  }

  createWebAudioContext?: () => AudioContext = silentSounds;

  createImage(): MiniGamePicture {
    const canvas = new OffscreenCanvas(1, 1);
    const picture = canvas as unknown as MiniGamePicture;
    const load = async (path: string) => {
      const file = this.files.get(path);
      const bitmap = await createImageBitmap(file ? new Blob([file]) : await (await this.get(path)).blob());
      Object.assign(canvas, { width: bitmap.width, height: bitmap.height }).getContext('2d')?.drawImage(bitmap, 0, 0);
    };
    const set = (path: string) =>
      load(path).then(
        () => picture.onload?.(),
        () => picture.onerror?.(),
      );
    return Object.defineProperty(picture, 'src', { set });
  }

  override request: MiniGameApi['request'] = ({ url, method, header, data, responseType, dataType, success, fail }) => {
    this.get(url, { method, headers: header, body: data || undefined }).then(
      async (answer) => {
        const content = await (responseType === 'text' ? answer.text() : answer.arrayBuffer());
        success?.({ statusCode: answer.status, data: dataType === 'string' ? content : parsed(content) });
      },
      (error) => fail?.({ errMsg: String(error) }),
    );
  };

  override downloadFile: MiniGameApi['downloadFile'] = ({ url, filePath, success, fail }) => {
    const keep = ({ statusCode, data }: { statusCode: number; data: Content }) =>
      success?.({ statusCode, ...this.keepDownload(filePath, data) });
    this.request?.({ url, responseType: 'arraybuffer', success: keep, fail });
  };

  protected keepDownload(filePath: string, data: Content): { tempFilePath?: string } {
    this.write(filePath, data);
    return {};
  }

  connectSocket({ url }: { url: string }): MiniGameSocket {
    const socket = Object.assign(new WebSocket(url.replace('wss:', 'ws:')), { binaryType: 'arraybuffer' });
    return {
      onOpen: (listener) => socket.addEventListener('open', listener),
      onMessage: (listener) => socket.addEventListener('message', listener),
      onClose: (listener) => socket.addEventListener('close', listener),
      onError: (listener) => socket.addEventListener('error', () => listener({})),
      send: ({ data }) => socket.send(data),
      close: () => socket.close(),
    };
  }

  protected override unpack(path: string): Record<string, string> {
    const members = unzipSync(new Uint8Array(this.files.get(path) as ArrayBuffer));
    return Object.fromEntries(Object.entries(members).map(([name, bytes]) => [name, strFromU8(bytes)]));
  }

  /** Hosts refuse addresses without https. The content's copy has the same files as the local world. */
  private async get(url: string, request?: RequestInit): Promise<Response> {
    this.asked.push(url);
    if (!url.startsWith('https://')) throw new Error(`${url} is not in the domain list`);
    return fetch(url.replace(/^https:\/\/[^/]+(\/wx\/[^/]+)?/, location.origin), request);
  }
}

/** QQ has no Web Audio. */
class QQ extends WorkerMiniGame {
  override createWebAudioContext = undefined;
}

/** TikTok has its own names for sounds and touches, and decides itself where a download lies. */
class TikTok extends WorkerMiniGame {
  override createWebAudioContext = undefined;
  getAudioContext = silentSounds;

  protected override touchAt(screenX: number, screenY: number): MiniGameTouch {
    return { identifier: 0, screenX, screenY };
  }

  protected override keepDownload(_filePath: string, data: Content): { tempFilePath: string } {
    const tempFilePath = `${this.env.USER_DATA_PATH}/download${this.asked.length}`;
    this.write(tempFilePath, data);
    return { tempFilePath };
  }
}

/** A worker cannot play sounds, so every sound is a second of silence. */
function silentSounds(): AudioContext {
  const node = () => ({ gain: {}, connect() {}, disconnect() {}, start() {}, stop() {} });
  const decodeAudioData = (_file: ArrayBuffer, done: (sound: object) => void) => done({ duration: 1 });
  return { currentTime: 0, decodeAudioData, createBufferSource: node, createGain: node, resume() {} } as unknown as AudioContext;
}

/** The hosts by the names of their folders. */
const HOSTS = {
  wechat: () => new WorkerMiniGame('wx'),
  qq: () => new QQ('qq'),
  tiktok: () => new TikTok('tt'),
};
export type HostFolder = keyof typeof HOSTS;

/** A part of a window, if the player can see it. */
function shown(window: string, part: string): DisplayObject | undefined {
  const control = globalThis.zx?.game[window]?.Ins.GetTouchCtrl(part);
  let outer: DisplayObject | undefined = control;
  while (outer?.visible && outer !== outer.stage) outer = outer.parent;
  return outer?.visible ? control : undefined;
}

/** Calls `look` in each frame until it finds something. The host's message box ends this, because nobody can go on then. */
async function watchFor<T>(what: string, look: () => T | undefined): Promise<T> {
  for (let looks = 0; looks < MOST_LOOKS; looks++) {
    await new Promise((resolve) => setTimeout(resolve, FRAME_MS));
    const seen = look();
    if (seen) return seen;
    if (miniGame.message) throw new Error(`in place of ${what} came: ${miniGame.message}`);
  }
  throw new Error(`${what} did not come`);
}

/** The functions with which a test acts in the worker. */
const player = {
  sees: async (window: string, part: string) => void (await watchFor(`${window} ${part}`, () => shown(window, part))),

  /** Taps the part as soon as it exists and nothing covers it. */
  async tap(window: string, part: string): Promise<void> {
    const [x, y] = await watchFor(`${window} ${part}`, () => {
      const control = shown(window, part);
      if (!control?.stage) return undefined;
      const { x, y } = control.localToGlobal(control.width / 2, control.height / 2);
      let hit = control.stage.hitTest(x, y);
      while (hit && hit !== control) hit = hit.parent;
      return hit && [x / control.stage.stageWidth, y / control.stage.stageHeight];
    });
    miniGame.tap(x * SCREEN.screenWidth, y * SCREEN.screenHeight);
  },
};

declare global {
  var miniGame: WorkerMiniGame;
  /** Gets each module of the mini-game. */
  var define: (run: (require: (path: string) => object, module: object, exports: object, api: object) => void) => void;
  var miniGamePlayer: typeof player;
  /** Runs the mini-game with these files of the server's folder. */
  var startMiniGame: (folder: HostFolder, paths: readonly string[]) => Promise<void>;
}

globalThis.miniGamePlayer = player;

globalThis.startMiniGame = async (folder, paths) => {
  globalThis.miniGame = HOSTS[folder]();
  for (const path of paths) {
    const file = await fetch(`${location.origin}/${folder}/${path}`);
    miniGame.files.set(path, /\.js(on)?$/.test(path) ? await file.text() : await file.arrayBuffer());
  }
  // In a worker no screen limits the frames. Without this, they would pile up before a slow graphics device.
  const requestAnimationFrame = (step: () => void) =>
    setTimeout(() => {
      step();
      miniGame.finishDrawing();
    }, FRAME_MS);
  Object.assign(globalThis, { GameGlobal: globalThis, requestAnimationFrame });
  for (const name of NEW_FUNCTIONS.split(' '))
    for (const owner of [Object, Array.prototype, String.prototype, Object.getPrototypeOf(Uint8Array.prototype)])
      Reflect.deleteProperty(owner, name);
  for (const name of ONLY_IN_BROWSERS.trim().split(/\s+/)) Object.defineProperty(globalThis, name, { value: undefined, writable: true });
  miniGame.start();
};
