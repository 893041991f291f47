/**
 * A mini-game host that really draws, loads and connects. It runs in a worker, which has no page, like a real host. The local world
 * replaces the network.
 */
import { strFromU8, unzipSync } from 'fflate';
import type { MiniGameApi } from '#core/host/MiniGameApi';
import { TestMiniGame } from '#loader/minigame/testing/TestMiniGame';
import type { DisplayObject } from '#platform/display/DisplayObject';
import type { MiniGamePicture, MiniGameSocket } from '#platform/host/miniGame/MiniGameServices';
import type { Page } from '../../src/boot/Page';

declare function importScripts(address: string): void;

const SCREEN = { screenWidth: 270, screenHeight: 480 };
const FRAME_MS = 30;
const ROOT = `${location.origin}/`;
/** The only file of the package that the client reads through the file system. */
const MANIFEST = 'resource/loader.res.json';

class WorkerMiniGame extends TestMiniGame {
  readonly screen = new OffscreenCanvas(SCREEN.screenWidth, SCREEN.screenHeight);
  private canvases = 0;

  /** Files below `resurl` are loaded from the root of the local world. */
  constructor(private readonly resurl: string) {
    super({ SDKVersion: '2.10.0', ...SCREEN });
  }

  /** The first canvas is the screen. */
  override createCanvas = () => (this.canvases++ ? new OffscreenCanvas(1, 1) : this.screen) as unknown as HTMLCanvasElement;

  /** On a slow machine the game asks whether to show less. This setting answers the question in advance. */
  getStorageSync(key: string): string {
    return key === 'lowFrame' ? '1' : '';
  }

  finishDrawing(): void {
    const gl = this.screen.getContext('webgl2');
    gl?.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
  }

  /** The number of different colours on the screen. */
  colours(): number {
    const { width, height } = this.screen;
    const copy = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true });
    copy?.drawImage(this.screen, 0, 0);
    return new Set(new Uint32Array(copy?.getImageData(0, 0, width, height).data.buffer ?? [])).size;
  }

  /** A worker cannot play sounds, so every sound is a second of silence. */
  createWebAudioContext(): AudioContext {
    const node = () => ({ gain: {}, connect: node, disconnect() {}, start() {}, stop() {} });
    const decodeAudioData = async () => ({ duration: 1 });
    return { currentTime: 0, decodeAudioData, createBufferSource: node, createGain: node, resume() {} } as unknown as AudioContext;
  }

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

  override request: MiniGameApi['request'] = ({ url, method, header, data, responseType, success, fail }) => {
    this.get(url, { method, headers: header, body: data || undefined }).then(
      async (answer) =>
        success?.({ statusCode: answer.status, data: await (responseType === 'text' ? answer.text() : answer.arrayBuffer()) }),
      (error) => fail?.({ errMsg: String(error) }),
    );
  };

  override downloadFile: MiniGameApi['downloadFile'] = ({ url, filePath, success, fail }) => {
    const keep = ({ statusCode, data }: { statusCode: number; data: string | ArrayBuffer }) => {
      this.write(filePath, data);
      success?.({ statusCode });
    };
    this.request?.({ url, responseType: 'arraybuffer', success: keep, fail });
  };

  connectSocket({ url }: { url: string }): MiniGameSocket {
    const socket = Object.assign(new WebSocket(url), { binaryType: 'arraybuffer' });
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

  private get(url: string, request?: RequestInit): Promise<Response> {
    this.asked.push(url);
    return fetch(new URL(url.replace(this.resurl, ''), ROOT), request);
  }
}

/** A part of a window, if the player can see it. */
function shown(window: string, part: string): DisplayObject | undefined {
  const control = globalThis.zx?.game[window]?.Ins.GetTouchCtrl(part);
  let outer: DisplayObject | undefined = control;
  while (outer?.visible && outer !== outer.stage) outer = outer.parent;
  return outer?.visible ? control : undefined;
}

/** Calls `look` in each frame until it finds something. */
async function watchFor<T>(look: () => T | undefined): Promise<T> {
  for (;;) {
    await new Promise((resolve) => setTimeout(resolve, FRAME_MS));
    const seen = look();
    if (seen) return seen;
  }
}

/** The functions with which a test acts in the worker. */
const player = {
  sees: async (window: string, part: string) => void (await watchFor(() => shown(window, part))),

  /** Taps the part as soon as it exists and nothing covers it. */
  async tap(window: string, part: string): Promise<void> {
    const [x, y] = await watchFor(() => {
      const control = shown(window, part);
      if (!control?.stage) return undefined;
      const { x, y } = control.localToGlobal(control.width / 2, control.height / 2);
      let hit = control.stage.hitTest(x, y);
      while (hit && hit !== control) hit = hit.parent;
      return hit && [x / control.stage.stageWidth, y / control.stage.stageHeight];
    });
    wx.tap(x * SCREEN.screenWidth, y * SCREEN.screenHeight);
  },
};

declare global {
  /** The host's global object in the worker. */
  var wx: WorkerMiniGame;
  var miniGamePlayer: typeof player;
  /** Runs the built scripts with this `ZXGGameCfg`. */
  var startMiniGame: (record: { resurl: string }) => Promise<void>;
}

globalThis.miniGamePlayer = player;

globalThis.startMiniGame = async (record) => {
  globalThis.wx = new WorkerMiniGame(record.resurl);
  wx.files.set(MANIFEST, await (await fetch(ROOT + MANIFEST)).text());
  const zxRunScript = (file: string, done: (ok: boolean) => void) => {
    importScripts(ROOT + file);
    done(true);
  };
  // In a worker no screen limits the frames. Without this, they would pile up before a slow graphics device.
  const requestAnimationFrame = (step: () => void) =>
    setTimeout(() => {
      step();
      wx.finishDrawing();
    }, FRAME_MS);
  const scope = Object.assign(globalThis as Page, { ZXGGameCfg: record, main_subpackages: ['js/game.js'], zxRunScript });
  Object.assign(globalThis, { requestAnimationFrame });
  zxRunScript('js/boot.js', () => scope.zxindex?.ready());
};
