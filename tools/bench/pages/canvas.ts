/** A small canvas. The processor draws the pictures, but only the script is measured. */
export function newCanvas(): HTMLCanvasElement {
  return Object.assign(document.createElement('canvas'), { width: 72, height: 128 });
}

/**
 * Makes functions of a page available to the benchmark. `draw` shows the next frame and returns how long its drawing took, in milliseconds.
 * Each call is a task of its own, which the browser counts as script time.
 */
export function publish(functions: { draw(): number } & Record<string, unknown>): void {
  const draw = () => new Promise<number>((done) => void setTimeout(() => done(functions.draw())));
  Object.assign(window, { bench: { ...functions, draw } });
}
