/**
 * What the client is given by whatever it runs in: a page, a mini-game host, a test.
 * One small interface a kind; `host` holds the one in force of each.
 */
export interface Host {
  clock: HostClock;
  storage: HostStorage;
  http: HostHttp;
  sockets: HostSockets;
  sounds: HostSounds;
  text: TextMeasurer;
  images: HostImages;
  scripts: HostScripts;
  textInput: HostTextInput;
  keyboard: HostKeyboard;
  system: HostSystem;
}

export interface HostClock {
  /** Milliseconds since some fixed moment; never goes back. */
  now(): number;
  /** The device's calendar time in milliseconds since 1970. */
  wall(): number;
}

/** Text by key; every call may throw, as a browser's does in private mode. */
export interface HostStorage {
  get(key: string): string | undefined;
  set(key: string, value: string): void;
  remove(key: string): void;
}

export interface HttpRequest {
  url: string;
  method?: 'GET' | 'POST';
  headers?: Record<string, string>;
  body?: string | Uint8Array;
  /** What the answer is wanted as. */
  as?: 'text' | 'bytes';
  /** For the whole request. */
  timeoutMs?: number;
  /** For the time between two signs of the server, however long the whole takes. */
  silenceMs?: number;
  onProgress?(loaded: number, total: number): void;
}

export interface HttpAnswer {
  /** 0 when no answer came at all. */
  status: number;
  text: string;
  bytes: Uint8Array;
  /** The address that answered, after redirects. */
  url: string;
}

export interface HostHttp {
  /** Calls back exactly once, also without a network; returns what withdraws the request. */
  send(request: HttpRequest, done: (answer: HttpAnswer) => void): () => void;
}

export interface SocketHandlers {
  onOpen(): void;
  onMessage(data: Uint8Array | string): void;
  onClose(code?: number, reason?: string): void;
  onError(message?: string): void;
}

export interface HostSocket {
  readonly connected: boolean;
  /** Returns false when the socket cannot take it any more. */
  send(data: Uint8Array | string): boolean;
  /** Detaches the handlers first, so nothing is heard of the socket afterwards. */
  close(): void;
}

export interface HostSockets {
  readonly available: boolean;
  open(url: string, handlers: SocketHandlers): HostSocket;
}

/** Decoded sound data, whatever the host makes of it. */
export interface SoundData {
  readonly seconds: number;
}

export interface HostSoundChannel {
  volume: number;
  /** Seconds from the start of the sound. */
  readonly position: number;
  stop(): void;
}

export interface HostSounds {
  decode(bytes: Uint8Array): Promise<SoundData>;
  /** `plays` 0 means without end. `ended` is not called after `stop`. */
  play(sound: SoundData, start: number, plays: number, ended: () => void): HostSoundChannel;
  /** Browsers stay silent until the first touch; to be called from one. */
  unlock(): void;
}

export interface TextFace {
  family: string;
  size: number;
  bold: boolean;
  italic: boolean;
}

export interface TextMeasurer {
  width(text: string, face: TextFace): number;
  /** Makes the font of a file known under a name; returns false where the host has no way to. */
  addFont(family: string, file: Uint8Array): Promise<boolean>;
}

/** A picture as the host decoded it; only the renderer looks inside. */
export interface ImageData2D {
  readonly width: number;
  readonly height: number;
  readonly source: unknown;
}

export interface HostImages {
  /** From the bytes of a PNG, JPEG or WebP file. */
  decode(bytes: Uint8Array): Promise<ImageData2D>;
  /** From an address on any server, for pictures that players bring along. */
  load(url: string): Promise<ImageData2D>;
}

export interface HostScripts {
  /** Runs a script only when its SHA-256 digest is the expected one (base64). */
  run(url: string, digest: string, done: (ok: boolean) => void): void;
}

export interface TextInputRequest {
  text: string;
  prompt: string;
  password: boolean;
  multiline: boolean;
  maxChars: number;
  size: number;
  color: number;
  align: 'left' | 'center' | 'right';
  /** Which keys a phone shows. */
  keyboard: 'text' | 'tel';
  onInput(text: string): void;
  onEnter(): void;
  onBlur(): void;
}

export interface TextInputField {
  text: string;
  /** It lies over the control and shows text and prompt in its place. Otherwise the control goes on showing them. */
  readonly coversControl: boolean;
  /** In stage units; the host maps them onto the page. */
  place(x: number, y: number, width: number, height: number): void;
  close(): void;
}

export interface HostTextInput {
  open(request: TextInputRequest): TextInputField;
}

/** What a page tells of a key; old web views fill only one of the three. */
export interface PressedKey {
  readonly keyCode?: number;
  readonly which?: number;
  readonly charCode?: number;
}

export interface KeyHandlers {
  onDown(key: PressedKey): void;
  onUp(key: PressedKey): void;
}

export interface HostKeyboard {
  /** Hears every key, also while a text input has the focus. Takes the place of who listened before. */
  listen(handlers: KeyHandlers): void;
}

export interface ChosenFile {
  readonly name: string;
  readonly bytes: Uint8Array;
}

export interface HostSystem {
  /** "iOS", "Android", "Mac OS", "Windows", "Linux" or empty when unknown. */
  readonly os: string;
  readonly userAgent: string;
  /** True inside a phone shell that draws with its own engine. */
  readonly native: boolean;
  copyText(text: string): Promise<boolean>;
  saveFile(name: string, bytes: Uint8Array, type: string): void;
  /** Lets the player pick files with one of these endings (".exml"); none when he declines. To be called from within a touch. */
  chooseFiles(endings: readonly string[]): Promise<ChosenFile[]>;
  /** That of the page, with its query; empty where there is no page. */
  readonly address: string;
  navigate(url: string): void;
  /** Calls out to a phone shell; dropped where there is none. */
  callShell(name: string, text: string): void;
}

/** The services in force. Filled by `useHost` before anything else runs. */
export const host = {} as Host;

export function useHost(services: Partial<Host>): void {
  Object.assign(host, services);
}
