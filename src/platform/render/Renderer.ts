import 'pixi.js/unsafe-eval';
import './PiecePipe';
import { WebGLRenderer } from 'pixi.js';
import { Dirty, type DisplayObject } from '../display/DisplayObject';
import type { Stage } from '../display/Stage';
import { colorTable } from './ColorTable';
import { pieceShader } from './PieceBatcher';
import { Pictures } from './Pictures';
import type { Brushes } from './painters';
import type { RenderNode } from './RenderNode';
import { Scene } from './Scene';
import { SharedTextures } from './SharedTextures';

/** The scene on the screen is asked for its nodes thousands of times a frame, so each object carries its own. */
const carried = {
  get: (object: DisplayObject) => object.rendered as RenderNode | undefined,
  set: (object: DisplayObject, node?: RenderNode) => {
    object.rendered = node;
  },
};

/**
 * Draws a stage with PixiJS. Nothing happens in a frame in which nothing changed: no copying, no upload, no drawing.
 *
 * ```ts
 * const renderer = await Renderer.create(stage, canvas);
 * renderer.resize(1440, 2560);
 * frameLoop.on('draw', () => renderer.draw());
 * ```
 */
export class Renderer {
  private readonly pictures = new Pictures();
  private readonly shared = new SharedTextures();
  private readonly brushes: Brushes & { scaleX: number; scaleY: number };
  private readonly scene: Scene;
  private stale = true;
  /** Number of drawings so far; tests and benchmarks watch that a still screen adds none. */
  drawings = 0;

  static async create(stage: Stage, canvas: HTMLCanvasElement): Promise<Renderer> {
    const pixi = new WebGLRenderer();
    await pixi.init({
      canvas,
      width: canvas.width,
      height: canvas.height,
      // The client releases pictures by rules of its own; a second collector would make them flicker.
      gcActive: false,
      antialias: window.devicePixelRatio < 2,
      backgroundColor: 0x000000,
      skipExtensionImports: true,
    });
    return new Renderer(stage, pixi);
  }

  private constructor(
    private readonly stage: Stage,
    private readonly pixi: WebGLRenderer,
  ) {
    this.brushes = { pictures: this.pictures, shared: this.shared, scaleX: 1, scaleY: 1 };
    this.scene = new Scene(this.brushes, carried);
    this.scene.root.addChild(this.scene.nodeOf(stage));
    this.copyAll(stage);
  }

  /** The size of the picture in pixels of the device; the stage is stretched to it, each axis by itself. */
  resize(width: number, height: number): void {
    const scaleX = width / this.stage.stageWidth;
    const scaleY = height / this.stage.stageHeight;
    this.pixi.resize(width, height);
    this.scene.root.scale.set(scaleX, scaleY);
    this.stale = true;
    if (this.brushes.scaleX === scaleX && this.brushes.scaleY === scaleY) return;
    Object.assign(this.brushes, { scaleX, scaleY });
    this.copyAll(this.stage, Dirty.DRAWING);
  }

  /** Brings the screen up to date. */
  draw(): void {
    const { changed, left } = this.stage;
    if (left.length) {
      for (const object of left) if (!object.stage) this.scene.drop(object);
      left.length = 0;
      this.stale = true;
    }
    if (changed.length) {
      for (const object of changed) {
        const bits = object.dirty;
        if (!object.stage || !bits) continue;
        object.dirty = 0;
        this.scene.update(object, bits);
      }
      changed.length = 0;
      this.stale = true;
    }
    if (this.pictures.refresh()) this.stale = true;
    if (!this.stale) return;
    this.stale = false;
    this.scene.updateMasks();
    this.render();
    this.pictures.noteDrawing();
    this.shared.freeUnused();
    this.drawings++;
  }

  private render(): void {
    const shader = pieceShader();
    if (colorTable.changed && shader) {
      this.pixi.shader.bind(shader);
      colorTable.changed = false;
    }
    this.pixi.render({ container: this.scene.root });
  }

  private copyAll(object: DisplayObject, bits: number = Dirty.ALL): void {
    object.dirty &= ~bits;
    this.scene.update(object, bits);
    for (const child of object.children) this.copyAll(child, bits);
  }

  destroy(): void {
    this.pictures.destroy();
    this.pixi.destroy();
  }
}
