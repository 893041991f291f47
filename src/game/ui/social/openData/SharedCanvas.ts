import { ZXTimer } from '#core/base/ZXTimer';
import type { MiniGameApi, OpenDataContext } from '#core/host/MiniGameApi';
import { BitmapData, Texture } from '#platform/display/Texture';
import { Events } from '#platform/events/GameEvent';

type Canvas = NonNullable<OpenDataContext['canvas']>;

const REFRESH_MS = 16;

/** The canvas that a host's open-data context draws into, as a texture. The host never says when it has drawn. */
export class SharedCanvas {
  /** Undefined outside a host that has one. Older hosts publish it only as a global. */
  static of(host: MiniGameApi | undefined): SharedCanvas | undefined {
    const canvas = host && (host.getOpenDataContext?.().canvas ?? (globalThis as { sharedCanvas?: Canvas }).sharedCanvas);
    return canvas && new SharedCanvas(canvas);
  }

  private readonly timer = new ZXTimer(REFRESH_MS);
  private textureSC?: Texture;

  private constructor(readonly canvas: Canvas) {
    this.timer.addEventListener(Events.TIMER, this.onTimer, this);
  }

  /** One for all images that show the canvas, until its size changes. */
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

  /** From now until `stop`, the canvas is uploaded again for every frame. */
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
