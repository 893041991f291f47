/**
 * Runs in the page of the client. Without a graphics card, drawing is what takes longest: so nothing reaches the screen until a picture
 * is wanted. Then one frame does, and the game stands still until the picture is taken, however soon the window would close.
 */

let state: 'blind' | 'wanted' | 'still' = 'blind';
let onStill = () => {};
const held: FrameRequestCallback[] = [];

const nextFrame = requestAnimationFrame.bind(globalThis);
globalThis.requestAnimationFrame = (callback) => nextFrame((time) => (state === 'still' ? held.push(callback) : callback(time)));

const gl = WebGL2RenderingContext.prototype;
for (const name of ['clear', 'drawElements', 'drawArrays'] as const) {
  const draw = gl[name] as (...values: number[]) => void;
  Object.assign(gl, {
    [name](this: WebGL2RenderingContext, ...values: number[]) {
      // What is drawn into a texture may be shown later.
      const isForScreen = !this.getParameter(this.FRAMEBUFFER_BINDING);
      if (isForScreen && state === 'blind') return;
      if (isForScreen) {
        state = 'still';
        onStill();
      }
      draw.apply(this, values);
    },
  });
}

export const shutter = {
  /** The next frame that is drawn stays. */
  press(): Promise<void> {
    state = 'wanted';
    return new Promise((resolve) => (onStill = resolve));
  },

  release(): void {
    state = 'blind';
    for (const callback of held.splice(0)) requestAnimationFrame(callback);
  },
};
