/** Runs in a page before its own scripts: from then on a test can hurry the page's time along, and with it all that only takes time. */

/** Where the page's server answers at once. */
const SERVER = '/now';
/** So many frames before the server gets its turn: who hurries must not take it for gone. */
const FRAMES_A_TURN = 10;

declare global {
  /** How much more time than in reality passes from now on with each frame, in milliseconds. While it is not 0, frames follow at once. */
  var hurry: (ms: number) => void;
}

const now = performance.now.bind(performance);
const wall = Date.now.bind(Date);
const nextFrame = requestAnimationFrame.bind(globalThis);
const { port1, port2 } = new MessageChannel();

let ahead = 0;
let more = 0;
let frames = 0;
let steps: FrameRequestCallback[] = [];

function frame(): void {
  const due = steps;
  steps = [];
  ahead += more;
  for (const step of due) step(performance.now());
}

function schedule(): void {
  if (!more) nextFrame(frame);
  else if (++frames % FRAMES_A_TURN) port2.postMessage(0);
  else fetch(SERVER).then(frame);
}

const gl = WebGL2RenderingContext.prototype;
for (const draw of ['clear', 'drawElements', 'drawArrays'] as const) {
  const drawn = gl[draw] as (...values: number[]) => void;
  Object.assign(gl, {
    [draw](this: WebGL2RenderingContext, ...values: number[]) {
      if (!more || frames % FRAMES_A_TURN === 0) drawn.apply(this, values);
    },
  });
}

port1.onmessage = frame;
performance.now = () => now() + ahead;
Date.now = () => wall() + ahead;
globalThis.requestAnimationFrame = (step) => {
  if (steps.push(step) === 1) schedule();
  return 0;
};
globalThis.hurry = (ms) => {
  more = ms;
};
