/**
 * A tiny canvas. The processor draws the pictures, but only the script is measured: on a larger canvas it would have to wait until those of
 * the frames before are drawn.
 */
export function newCanvas(): HTMLCanvasElement {
  return Object.assign(document.createElement('canvas'), { width: 9, height: 16 });
}

/** How long a frame took, in milliseconds. `frame` is all of its script, `drawing` the part that draws. */
export interface Times {
  readonly frame: number;
  readonly drawing: number;
}

/**
 * Makes functions of a page available to the benchmark. `draw` shows the next frame and returns how long its drawing took, in milliseconds.
 * `play` does that for several frames.
 */
export function publish({ draw, ...functions }: { draw(): number } & Record<string, unknown>): void {
  const { port1, port2 } = new MessageChannel();
  const play = async (frames: number): Promise<Times[]> => {
    const times: Times[] = [];
    while (times.length < frames) {
      // Each frame is a task of its own, but follows at once: a processor that rests in between takes twice as long, sometimes more.
      await new Promise((resolve) => {
        port2.onmessage = resolve;
        port1.postMessage(0);
      });
      const begin = performance.now();
      const drawing = draw();
      times.push({ frame: performance.now() - begin, drawing });
    }
    return times;
  };
  Object.assign(window, { bench: { ...functions, play } });
}
