import { DOMAdapter } from 'pixi.js';

/** Sets how canvases are created on hosts without a page, for this folder and for PixiJS. Must be called before a renderer is created. */
export function useCanvases(create: () => HTMLCanvasElement): void {
  const createCanvas = (width = 1, height = 1) => Object.assign(create(), { width, height });
  // PixiJS asks this class whether a context is one of WebGL 1. Hosts without a page have contexts, but not their classes. Their contexts are
  // all of WebGL 1, even if they have functions of WebGL 2.
  const oldContext = { [Symbol.hasInstance]: () => true };
  const getWebGLRenderingContext = () => oldContext as unknown as typeof WebGLRenderingContext;
  DOMAdapter.set({ ...DOMAdapter.get(), createCanvas, getWebGLRenderingContext });
}

/** A new canvas to draw on by hand. `isRead` says that its content will be read back often. */
export function newCanvas(width: number, height: number, isRead = false): CanvasRenderingContext2D {
  const canvas = DOMAdapter.get().createCanvas(width, height);
  return canvas.getContext('2d', { willReadFrequently: isRead }) as CanvasRenderingContext2D;
}
