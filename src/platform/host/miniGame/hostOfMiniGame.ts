import { cssFont, TEXT_RENDERING } from '../../render/cssFont';
import type { Host, HostHttp, HostImages, HostSocket, HostSockets, HostStorage, HostSystem, HostTextInput, TextMeasurer } from '../Host';
import { webSounds } from '../webSounds';
import type { MiniGameServices, MiniGameSocket } from './MiniGameServices';

const SYSTEMS: Record<string, string> = { ios: 'iOS', android: 'Android', windows: 'Windows', mac: 'Mac OS' };

/** The services of a mini-game host. A service that the host lacks fails in the same way as without a network. */
export function hostOfMiniGame(api: MiniGameServices): Host {
  const start = Date.now();
  let latest = 0;
  // Somebody may set the device's clock back, but this clock must never go back.
  const now = () => (latest = Math.max(latest, Date.now() - start));
  return {
    clock: { now, wall: () => Date.now() },
    storage: storageOf(api),
    http: httpOf(api),
    sockets: socketsOf(api),
    sounds: webSounds(() => api.createWebAudioContext?.() ?? api.getAudioContext?.()),
    text: textOf(api),
    images: imagesOf(api),
    // All code is packaged with the mini-game, so no script can be loaded.
    scripts: { run: (_url, _digest, done) => done(false) },
    textInput: textInputOf(api, now),
    keyboard: { listen: () => {} },
    system: systemOf(api),
  };
}

const storageOf = (api: MiniGameServices): HostStorage => ({
  get: (key) => (api.getStorageSync?.(key) as string) || undefined,
  set: (key, value) => api.setStorageSync?.(key, value),
  remove: (key) => api.removeStorageSync?.(key),
});

const toBuffer = (data: string | Uint8Array): string | ArrayBuffer =>
  typeof data === 'string' ? data : (data.slice().buffer as ArrayBuffer);
const toBytes = (data: string | ArrayBuffer): Uint8Array | string => (typeof data === 'string' ? data : new Uint8Array(data));

/** The longest time for a download. These hosts don't report progress, so a long download looks the same as a silent server. */
const LONGEST_DOWNLOAD_MS = 180_000;

/** Loads files from servers, and those of the game's own package, whose addresses name no server. */
function httpOf(api: MiniGameServices): HostHttp {
  const files = api.getFileSystemManager?.();
  return {
    send({ url, method = 'GET', headers, body, as = 'text', timeoutMs, silenceMs }, done) {
      let open = true;
      const end = (status: number, data: string | ArrayBuffer = '') => {
        if (!open) return;
        open = false;
        const text = typeof data === 'string' ? data : '';
        done({ status, url, text, bytes: typeof data === 'string' ? new Uint8Array() : new Uint8Array(data) });
      };
      if (!/^https?:/.test(url)) {
        const encoding = as === 'text' ? ({ encoding: 'utf-8' } as const) : {};
        files?.readFile({ filePath: url, ...encoding, success: ({ data }) => end(200, data), fail: () => end(404) });
        if (!files) end(0);
        return () => {
          open = false;
        };
      }
      const task = api.request?.({
        url,
        method,
        header: headers,
        data: body && toBuffer(body),
        responseType: as === 'text' ? 'text' : 'arraybuffer',
        dataType: 'string',
        timeout: timeoutMs ?? (silenceMs && LONGEST_DOWNLOAD_MS),
        success: ({ statusCode, data }) => end(statusCode, data),
        fail: () => end(0),
      });
      if (!api.request) end(0);
      return () => {
        open = false;
        task?.abort();
      };
    },
  };
}

function socketsOf(api: MiniGameServices): HostSockets {
  return {
    available: !!api.connectSocket,
    open(url, handlers) {
      const socket = api.connectSocket?.({ url }) as MiniGameSocket;
      let connected = false;
      let closed = false;
      const heard = (run: () => void) => () => closed || run();
      socket.onOpen(
        heard(() => {
          connected = true;
          handlers.onOpen();
        }),
      );
      socket.onMessage(({ data }) => closed || handlers.onMessage(toBytes(data)));
      socket.onClose(({ code, reason }) => {
        connected = false;
        if (!closed) handlers.onClose(Number(code ?? 0), reason);
      });
      socket.onError(({ errMsg }) => closed || handlers.onError(errMsg));
      const hostSocket: HostSocket = {
        get connected() {
          return connected;
        },
        send(data) {
          if (connected) socket.send({ data: toBuffer(data) });
          return connected;
        },
        close() {
          closed = true;
          connected = false;
          socket.close({});
        },
      };
      return hostSocket;
    },
  };
}

function textOf(api: MiniGameServices): TextMeasurer {
  let context: CanvasRenderingContext2D | null | undefined;
  return {
    width(text, face) {
      // This canvas must be created after the engine's, because the first canvas is the screen.
      context ??= api.createCanvas?.().getContext('2d');
      if (!context) return text.length * face.size;
      context.textRendering = TEXT_RENDERING;
      context.font = cssFont(face);
      return context.measureText(text).width;
    },
    // These hosts can only load fonts from packaged files.
    addFont: async () => false,
  };
}

function imagesOf(api: MiniGameServices): HostImages {
  const load: HostImages['load'] = (url) =>
    new Promise((resolve, reject) => {
      const picture = api.createImage?.();
      if (!picture) {
        reject(new Error('the host makes no pictures'));
        return;
      }
      picture.onload = () => resolve({ width: picture.width, height: picture.height, source: picture });
      picture.onerror = () => reject(new Error(`${url} is no picture`));
      picture.src = url;
    });
  const decode = (bytes: Uint8Array) => load(`data:image/png;base64,${base64(bytes)}`);
  return { load, decode };
}

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

/** Encodes bytes as base64, for which the hosts have no common function. */
function base64(bytes: Uint8Array): string {
  let text = '';
  for (let i = 0; i < bytes.length; i += 3) {
    const three = (bytes[i] << 16) | ((bytes[i + 1] ?? 0) << 8) | (bytes[i + 2] ?? 0);
    for (let k = 0; k < 4; k++) text += i + k > bytes.length ? '=' : LETTERS[(three >> (18 - 6 * k)) & 63];
  }
  return text;
}

/** How long a keyboard takes to close. One that is opened meanwhile would close with it. */
const KEYBOARD_MS = 600;

/** The host's keyboard has its own input line. The control behind it shows the typed text, too. */
function textInputOf(api: MiniGameServices, now: () => number): HostTextInput {
  let closedAt = Number.NEGATIVE_INFINITY;
  return {
    open(request) {
      let text = request.text;
      const onInput = ({ value }: { value: string }) => {
        text = value;
        request.onInput(value);
      };
      const onEnter = () => request.onEnter();
      const onBlur = () => request.onBlur();
      const show = () => {
        api.onKeyboardInput?.(onInput);
        api.onKeyboardConfirm?.(onEnter);
        api.onKeyboardComplete?.(onBlur);
        api.showKeyboard?.({
          defaultValue: text,
          maxLength: request.maxChars || 1000,
          multiple: request.multiline,
          confirmHold: false,
          confirmType: 'done',
          keyboardType: 'text',
        });
      };
      const waitMs = closedAt + KEYBOARD_MS - now();
      const waiting = waitMs > 0 ? setTimeout(show, waitMs) : undefined;
      if (waiting === undefined) show();
      return {
        coversControl: false,
        get text() {
          return text;
        },
        set text(value) {
          text = value;
          // Without this, the next key would restore the text that the game has removed.
          api.updateKeyboard?.({ value });
        },
        place: () => {},
        close() {
          clearTimeout(waiting);
          closedAt = now();
          // TikTok removes nothing without the listener.
          api.offKeyboardInput?.(onInput);
          api.offKeyboardConfirm?.(onEnter);
          api.offKeyboardComplete?.(onBlur);
          api.hideKeyboard?.({});
        },
      };
    },
  };
}

function systemOf(api: MiniGameServices): HostSystem {
  return {
    os: SYSTEMS[api.getSystemInfoSync?.().platform ?? ''] ?? '',
    userAgent: '',
    native: false,
    copyText: (data) =>
      new Promise((resolve) => {
        if (api.setClipboardData) api.setClipboardData({ data, success: () => resolve(true), fail: () => resolve(false) });
        else resolve(false);
      }),
    saveFile: () => {},
    chooseFiles: async () => [],
    address: '',
    navigate: () => {},
    callShell: () => {},
  };
}
