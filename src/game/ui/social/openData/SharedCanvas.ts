import { ZXTimer } from '#core/base/ZXTimer';
import type { MiniGameApi, OpenDataContext } from '#core/host/MiniGameApi';
import { BitmapData, Texture } from '#platform/display/Texture';
import { Events } from '#platform/events/GameEvent';

type Canvas = NonNullable<OpenDataContext['canvas']>;

const REFRESH_MS = 16;

/** The canvas on which the open-data context (see `OpenDataDrawMgr`) draws, as a texture. There is no event when it has drawn. */
export class SharedCanvas {
  /** Undefined if the platform has no such canvas. In older versions it is only a global variable. */
  static of(host: MiniGameApi | undefined): SharedCanvas | undefined {
    const canvas = host && (host.getOpenDataContext?.().canvas ?? (globalThis as { sharedCanvas?: Canvas }).sharedCanvas);
    return canvas && new SharedCanvas(canvas);
  }

  private readonly timer = new ZXTimer(REFRESH_MS);
  private textureSC?: Texture;

  private constructor(readonly canvas: Canvas) {
    this.timer.addEventListener(Events.TIMER, this.onTimer, this);
  }

  /** All images that show the canvas share this texture. If the size has changed, it is created anew. */
  get texture(): Texture {
    const { width, height } = this.canvas;
    if (this.textureSC?.width === width && this.textureSC.height === height) return this.textureSC;
    this.textureSC?.data.dispose();
    this.textureSC = new Texture(new BitmapData({ width, height, source: this.canvas }));
    return this.textureSC;
  }

  resize(width: number, height: number): void {
    Object.assign(this.canvas, { width, height });
  }

  /** From now on, the texture is updated for each frame, until `stop`. */
  start(): void {
    this.timer.start();
  }

  stop(): void {
    this.timer.stop();
  }

  private onTimer(): void {
    if (this.textureSC) this.textureSC.data.version++;
  }
}
