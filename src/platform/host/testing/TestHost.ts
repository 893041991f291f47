import { frameLoop } from '../../time/FrameLoop';
import type {
  ChosenFile,
  Host,
  HostSocket,
  HostSoundChannel,
  HttpAnswer,
  HttpRequest,
  ImageData2D,
  KeyHandlers,
  SocketHandlers,
  SoundData,
  TextFace,
  TextInputField,
  TextInputRequest,
} from '../Host';
import { useHost } from '../Host';

/** A socket that the test operates at the other end. */
export class TestSocket implements HostSocket {
  connected = false;
  readonly sent: (Uint8Array | string)[] = [];
  private handlers?: SocketHandlers;

  constructor(
    readonly url: string,
    handlers: SocketHandlers,
  ) {
    this.handlers = handlers;
  }

  send(data: Uint8Array | string): boolean {
    if (!this.connected) return false;
    this.sent.push(data);
    return true;
  }

  close(): void {
    this.connected = false;
    this.handlers = undefined;
  }

  accept(): void {
    this.connected = true;
    this.handlers?.onOpen();
  }

  receive(data: Uint8Array | string): void {
    this.handlers?.onMessage(data);
  }

  drop(code = 1006, reason = ''): void {
    this.connected = false;
    this.handlers?.onClose(code, reason);
  }

  fail(message?: string): void {
    this.handlers?.onError(message);
  }
}

export interface PendingRequest extends HttpRequest {
  /** Answers the request; later answers to the same one are ignored. */
  answer(body: string | Uint8Array, status?: number): void;
}

/**
 * A host without a page. Time passes only when the test says so, and requests and sockets wait until the test answers them.
 *
 * ```ts
 * testHost.advance(1000);                      // a second of frames
 * testHost.requests[0].answer('{"code":1}');
 * ```
 */
export class TestHost implements Host {
  time = 0;
  /** The calendar time at the start: 2026-01-05 10:00 UTC, a Monday. */
  wallStart = Date.UTC(2026, 0, 5, 10);
  readonly store = new Map<string, string>();
  readonly requests: PendingRequest[] = [];
  readonly openSockets: TestSocket[] = [];
  readonly playing: { sound: SoundData; start: number; plays: number; isMusic: boolean; channel: HostSoundChannel; end: () => void }[] = [];
  readonly inputs: (TextInputRequest & { field: TextInputField; closed: boolean })[] = [];
  readonly scriptRuns: { url: string; digest: string; done: (ok: boolean) => void }[] = [];
  readonly shellCalls: [string, string][] = [];
  readonly visited: string[] = [];
  readonly saved: { name: string; bytes: Uint8Array; type: string }[] = [];
  copied = '';
  /** The files that the player chooses when he is asked. */
  chosen: ChosenFile[] = [];
  /** The handlers of the keyboard. A test calls them to press keys. */
  keys?: KeyHandlers;

  readonly clock = { now: () => this.time, wall: () => this.wallStart + this.time };

  readonly storage = {
    get: (key: string) => this.store.get(key),
    set: (key: string, value: string) => void this.store.set(key, value),
    remove: (key: string) => void this.store.delete(key),
  };

  readonly http = {
    send: (request: HttpRequest, done: (answer: HttpAnswer) => void): (() => void) => {
      let open = true;
      const withdraw = () => {
        open = false;
        const at = this.requests.indexOf(pending);
        if (at >= 0) this.requests.splice(at, 1);
      };
      const pending: PendingRequest = {
        ...request,
        answer: (body, status = 200) => {
          if (!open) return;
          withdraw();
          const bytes = typeof body === 'string' ? new TextEncoder().encode(body) : body;
          const text = typeof body === 'string' ? body : new TextDecoder().decode(body);
          done({ status, text, bytes, url: request.url });
        },
      };
      this.requests.push(pending);
      return withdraw;
    },
  };

  readonly sockets = {
    available: true,
    open: (url: string, handlers: SocketHandlers) => {
      const socket = new TestSocket(url, handlers);
      this.openSockets.push(socket);
      return socket;
    },
  };

  readonly sounds = {
    decode: async (bytes: Uint8Array) => ({ seconds: bytes.length / 1000 }),
    play: (sound: SoundData, start: number, plays: number, isMusic: boolean, ended: () => void): HostSoundChannel => {
      const startedAt = this.time;
      const entry = {
        sound,
        start,
        plays,
        isMusic,
        channel: {
          volume: 1,
          get position() {
            return start + (self.time - startedAt) / 1000;
          },
          stop: () => void remove(),
        },
        end: () => {
          if (remove()) ended();
        },
      };
      const self = this;
      const remove = () => {
        const at = this.playing.indexOf(entry);
        if (at >= 0) this.playing.splice(at, 1);
        return at >= 0;
      };
      this.playing.push(entry);
      return entry.channel;
    },
    unlock: () => {},
  };

  /**
   * Letters have a fixed width, so that texts are as wide on every machine: half of the font's size, and more for capitals and wide
   * scripts.
   */
  readonly text = {
    width: (text: string, face: TextFace) => {
      let units = 0;
      for (const ch of text) units += ch > '\u2e80' ? 1 : ch >= 'A' && ch <= 'Z' ? 0.7 : 0.5;
      return units * face.size;
    },
    addFont: async () => true,
  };

  readonly images = {
    decode: async (bytes: Uint8Array): Promise<ImageData2D> => {
      // The size is read from the header of a PNG file. Any other picture counts as one pixel.
      const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
      const png = bytes.length >= 24 && view.getUint32(0) === 0x89504e47;
      return { width: png ? view.getUint32(16) : 1, height: png ? view.getUint32(20) : 1, source: bytes };
    },
    load: async (url: string): Promise<ImageData2D> => ({ width: 100, height: 100, source: url }),
  };

  readonly scripts = {
    run: (url: string, digest: string, done: (ok: boolean) => void) => void this.scriptRuns.push({ url, digest, done }),
  };

  readonly textInput = {
    open: (request: TextInputRequest): TextInputField => {
      const field: TextInputField = { text: request.text, coversControl: true, place: () => {}, close: () => void (entry.closed = true) };
      const entry = { ...request, field, closed: false };
      this.inputs.push(entry);
      return field;
    },
  };

  readonly keyboard = {
    listen: (handlers: KeyHandlers) => {
      this.keys = handlers;
    },
  };

  readonly system = {
    os: '',
    userAgent: '',
    native: false,
    copyText: async (text: string) => {
      this.copied = text;
      return true;
    },
    saveFile: (name: string, bytes: Uint8Array, type: string) => void this.saved.push({ name, bytes, type }),
    chooseFiles: async () => this.chosen,
    address: 'https://game.test/',
    navigate: (url: string) => void this.visited.push(url),
    callShell: (name: string, text: string) => void this.shellCalls.push([name, text]),
  };

  /** Lets time pass frame by frame, like a page. */
  advance(ms: number, frameMs = 1000 / 60): void {
    const end = this.time + ms;
    while (this.time + frameMs <= end + 1e-6) {
      this.time += frameMs;
      frameLoop.step();
    }
    this.time = end;
  }

  /** Lets one frame be drawn, which first runs postponed calls and the layout. */
  frame(): void {
    this.advance(1000 / frameLoop.frameRate + 1);
  }
}

export let testHost = new TestHost();

/** Replaces the host by a new one. Each test starts with this. */
export function useTestHost(): TestHost {
  testHost = new TestHost();
  useHost(testHost);
  return testHost;
}
