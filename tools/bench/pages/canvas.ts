/** A small canvas. The processor draws the pictures, but only the script is measured. */
export function newCanvas(): HTMLCanvasElement {
  return Object.assign(document.createElement('canvas'), { width: 72, height: 128 });
}

/** Makes functions of a page available to the benchmark. Each call of `draw` is a task of its own, which the browser counts as script time. */
export function publish(functions: { draw(): void } & Record<string, unknown>): void {
  const draw = () =>
    new Promise<void>((done) => {
      setTimeout(() => {
        functions.draw();
        done();
      });
    });
  Object.assign(window, { bench: { ...functions, draw } });
}
