/**
 * The services that the client gets from its environment: a page, a mini-game host or a test. Each kind of service has a small interface,
 * and `host` holds the present ones.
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
  /** Milliseconds since some fixed moment. This clock never goes back. */
  now(): number;
  /** The device's calendar time in milliseconds since 1970. */
  wall(): number;
}

/** Stores texts by key. Every call may throw, as browsers do in private mode. */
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
  /** The form in which the answer is needed. */
  as?: 'text' | 'bytes' | 'blob';
  /** The most time that the whole request may take. */
  timeoutMs?: number;
  /** The longest time without any data from the server, however long the whole request takes. */
  silenceMs?: number;
  onProgress?(loaded: number, total: number): void;
}

export interface HttpAnswer {
  /** The HTTP status; 0 if there was no answer. */
  status: number;
  text: string;
  bytes: Uint8Array;
  /** The answer as the host's own file, if it was asked for and the host has such files. `bytes` is then empty. */
  blob?: Blob;
  /** The address that answered, after redirects. */
  url: string;
}

export interface HostHttp {
  /** Sends a request. `done` is called exactly once, also without a network. Returns a function that cancels the request. */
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
  /** Returns false if the socket is no longer open. */
  send(data: Uint8Array | string): boolean;
  /** Closes the socket. The handlers are no longer called after that. */
  close(): void;
}

export interface HostSockets {
  readonly available: boolean;
  open(url: string, handlers: SocketHandlers): HostSocket;
}

/** A decoded sound. Its form depends on the host. */
export interface SoundData {
  readonly seconds: number;
}

export interface HostSoundChannel {
  volume: number;
  /** The present position, in seconds from the start of the sound. */
  readonly position: number;
  stop(): void;
}

export interface HostSounds {
  decode(bytes: Uint8Array): Promise<SoundData>;
  /**
   * Plays a sound `plays` times, or without end for 0. `ended` is not called after `stop`. While sound is not enabled, only music waits for
   * it; other sounds are not heard.
   */
  play(sound: SoundData, start: number, plays: number, isMusic: boolean, ended: () => void): HostSoundChannel;
  /** Enables sound. Browsers are silent until this is called from a touch. */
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
  /** Adds a font file under this name. Returns false if the host cannot load fonts. */
  addFont(family: string, file: Uint8Array): Promise<boolean>;
}

/** A picture in the form in which the host decoded it. Only the renderer uses `source`. */
export interface ImageData2D {
  readonly width: number;
  readonly height: number;
  readonly source: unknown;
}

export interface HostImages {
  /** Decodes a PNG, JPEG or WebP file. */
  decode(file: Uint8Array | Blob): Promise<ImageData2D>;
  /** Loads a picture from any server, such as a player's avatar. */
  load(url: string): Promise<ImageData2D>;
}

export interface HostScripts {
  /** Loads a script and runs it only if its SHA-256 digest is the expected one (base64). */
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
  /** The kind of keyboard that a phone shows. */
  keyboard: 'text' | 'tel';
  /** Whether the phone must write exactly what is typed, without capitals and corrections of its own: "alice", not "Alice". */
  verbatim: boolean;
  onInput(text: string): void;
  onEnter(): void;
  onBlur(): void;
}

export interface TextInputField {
  text: string;
  /** Whether the field covers the control and shows the text and the prompt instead of it. Otherwise the control goes on showing them. */
  readonly coversControl: boolean;
  /** Moves the field to this area, in stage units. */
  place(x: number, y: number, width: number, height: number): void;
  close(): void;
}

export interface HostTextInput {
  open(request: TextInputRequest): TextInputField;
}

/** The pressed key. Old web views set only one of the three fields. */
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
  /** Sets the handlers for all keys, which are also called while a text input has the focus. Replaces earlier handlers. */
  listen(handlers: KeyHandlers): void;
}

export interface ChosenFile {
  readonly name: string;
  readonly bytes: Uint8Array;
}

export interface HostSystem {
  /** The operating system: "iOS", "Android", "Mac OS", "Windows", "Linux", or empty if unknown. */
  readonly os: string;
  readonly userAgent: string;
  /** Whether the client runs in a phone shell that draws with its own engine. */
  readonly native: boolean;
  copyText(text: string): Promise<boolean>;
  saveFile(name: string, bytes: Uint8Array, type: string): void;
  /** Lets the player choose files with one of these endings (".exml"). Returns an empty list if he cancels. Call this from a touch. */
  chooseFiles(endings: readonly string[]): Promise<ChosenFile[]>;
  /** The address of the page with its query; empty without a page. */
  readonly address: string;
  navigate(url: string): void;
  /** Sends a message to the phone shell. Without a shell it does nothing. */
  callShell(name: string, text: string): void;
}

/** The present services. `useHost` sets them before anything else runs. */
export const host = {} as Host;

export function useHost(services: Partial<Host>): void {
  Object.assign(host, services);
}
