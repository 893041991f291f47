/**
 * Runs in a page before its own scripts, and lets a test speed up the page's time. Frames then follow each other without a pause, and only
 * one in a hundred is drawn, because drawing takes longest.
 */

declare global {
  /** Sets the milliseconds by which the page's clock advances with each frame; 0 restores the normal time. */
  var hurry: (ms: number) => void;
  /** Calls `look` after each frame until it returns something true, and restores the normal time then. */
  var watchFor: <T>(look: () => T) => Promise<T>;
  /** The address at which the game's server returns every message. */
  var echoAddress: string;
}

/** The longest wait in real time. */
const PATIENCE_MS = 60_000;
/** The longest wait in page time while it is sped up. On a busy machine the length of a battle may take minutes. */
const LONGEST_MS = 600_000;

const SHOWN = 100;
/** After this many frames the page waits for the server. Otherwise the client would think that the connection is lost. */
const SERVED = 10;

const realTime = performance.now.bind(performance);
/** The difference between the calendar time and the page's clock. */
const calendar = Date.now() - realTime();
const nextFrame = requestAnimationFrame.bind(globalThis);
const { port1, port2 } = new MessageChannel();

let server: WebSocket | undefined;
/** The milliseconds by which the page's clock is ahead of the real one. */
let ahead = 0;
let step = 0;
/** The page's clock while time is sped up. It only advances with the frames, however long they take. */
let flown = 0;
let frames = 0;
let waiting: FrameRequestCallback[] = [];
const watchers = new Set<() => void>();

function frame(): void {
  const due = waiting;
  waiting = [];
  frames++;
  flown += step;
  for (const callback of due) callback(performance.now());
  for (const watcher of watchers) watcher();
}

function waitForServer(): void {
  if (server?.readyState === WebSocket.OPEN) server.send('');
  else {
    server = new WebSocket(echoAddress);
    server.onopen = server.onmessage = frame;
  }
}

const isShown = () => !step || frames % SHOWN === 0;

function schedule(): void {
  if (!step) nextFrame(frame);
  else if (frames % SERVED === 0) waitForServer();
  else port2.postMessage(0);
}

port1.onmessage = frame;
performance.now = () => (step ? flown : realTime() + ahead);
Date.now = () => Math.floor(performance.now() + calendar);
globalThis.requestAnimationFrame = (callback) => {
  if (waiting.push(callback) === 1) schedule();
  return 0;
};

const gl = WebGL2RenderingContext.prototype;
for (const name of ['clear', 'drawElements', 'drawArrays'] as const) {
  const draw = gl[name] as (...values: number[]) => void;
  Object.assign(gl, {
    [name](this: WebGL2RenderingContext, ...values: number[]) {
      if (isShown()) draw.apply(this, values);
    },
  });
}

globalThis.hurry = (ms) => {
  const time = performance.now();
  step = ms;
  flown = time;
  ahead = time - realTime();
};

globalThis.watchFor = (look) =>
  new Promise((resolve, reject) => {
    const [start, pageStart] = [realTime(), performance.now()];
    const isPatient = () => realTime() - start < PATIENCE_MS || (step && performance.now() - pageStart < LONGEST_MS);
    const watcher = () => {
      const seen = look();
      if (!seen && isPatient()) return;
      watchers.delete(watcher);
      hurry(0);
      if (seen) resolve(seen);
      else reject(new Error(`nothing came of ${look}`));
    };
    watchers.add(watcher);
  });

export {};
