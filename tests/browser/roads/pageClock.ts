/**
 * Runs in a page before its own scripts: from then on a test can hurry the page's time along, and with it all that only takes time.
 * Frames then follow each other without a pause, and the screen shows one in a hundred of them: drawing is what takes longest.
 */

declare global {
  /** How much the page's clock moves on with each frame, in milliseconds; 0 lets time pass as it does. */
  var hurry: (ms: number) => void;
  /** Looks after each frame, however fast they come, until there is something to see; from then on time passes as it does. */
  var watchFor: <T>(look: () => T) => Promise<T>;
}

/** Of real time. */
const PATIENCE_MS = 60_000;
/** Of the page's time, while it flies: a busy machine may take minutes for the length of a battle. */
const LONGEST_MS = 600_000;

const SHOWN = 100;
/** After so many frames the server gets its turn, or the client would take it for gone. */
const SERVED = 10;
/** Where it sends back whatever it gets. */
const ECHO = `${location.origin.replace('http', 'ws')}/echo`;

const realTime = performance.now.bind(performance);
/** From the page's clock to the calendar. */
const calendar = Date.now() - realTime();
const nextFrame = requestAnimationFrame.bind(globalThis);
const { port1, port2 } = new MessageChannel();

let server: WebSocket | undefined;
/** How far the page's clock is before the real one. */
let ahead = 0;
let step = 0;
/** The page's clock while time flies: it moves with the frames alone, however long they take. */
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
    server = new WebSocket(ECHO);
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
