// Masks by pictures are drawn with a filter.
import 'pixi.js/filters';
import 'pixi.js/unsafe-eval';
import './PiecePipe';
import { cleanHash, type RenderOptions, type TextureSource, Ticker, WebGLRenderer } from 'pixi.js';
import { Dirty, type DisplayObject } from '../display/DisplayObject';
import type { Stage } from '../display/Stage';
import { useSnapshots } from '../display/snapshot';
import { report } from '../log';
import { GetTime } from '../time/clock';
import { colorTable } from './ColorTable';
import { Pictures } from './Pictures';
import { haveGaps, layouts, pieceShader, texturesInBatches } from './PieceBatcher';
import type { RenderNode } from './RenderNode';
import { Scene } from './Scene';
import { SharedTextures } from './SharedTextures';
import { SnapshotPainter } from './SnapshotPainter';
import { TextPages } from './TextPages';

/** The scene on the screen is asked for its nodes thousands of times a frame, so each object carries its own. */
const carried = {
  get: (object: DisplayObject) => object.rendered as RenderNode | undefined,
  set: (object: DisplayObject, node?: RenderNode) => {
    object.rendered = node;
  },
};

/** Drawings with gaps in the batches, at most. */
const LONGEST_GAPS = 30;

/** Drawings from one tidying up to the next. */
const TIDY_UP = 300;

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
  /** What the screen shows at present; nothing of it may be freed. */
  private readonly shown = new Set<TextureSource>();
  private readonly pictures = new Pictures(this.shown);
  private readonly shared = new SharedTextures(this.shown);
  private readonly pages = new TextPages(this.shown);
  private readonly brushes = { pictures: this.pictures, shared: this.shared, pages: this.pages, scaleX: 1, scaleY: 1 };
  private readonly scene = new Scene(this.brushes, carried);
  private stale = true;
  private drawingsWithGaps = 0;
  /** The `layouts` in which `shown` was found. */
  private layout = -1;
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
      // Edges are as fine as the pixels on denser screens.
      antialias: !(globalThis.devicePixelRatio >= 2),
      backgroundColor: 0x000000,
      skipExtensionImports: true,
    });
    // It would run in each frame for collectors that are off.
    Ticker.system.autoStart = false;
    Ticker.system.stop();
    return new Renderer(stage, pixi);
  }

  private constructor(
    private readonly stage: Stage,
    private readonly pixi: WebGLRenderer,
  ) {
    this.scene.root.addChild(this.scene.nodeOf(stage));
    this.scene.copy(stage);
    useSnapshots(new SnapshotPainter(pixi, this.brushes, (options) => this.renderApart(options)));
    // A device that was lost comes back empty.
    pixi.runners.contextChange.add({
      contextChange: () => {
        this.stale = colorTable.changed = true;
      },
    });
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
    // Texts are drawn at the size of the screen.
    this.scene.copy(this.stage, Dirty.DRAWING);
  }

  /** Brings the screen up to date. */
  draw(): void {
    this.copyChanges();
    if (this.pictures.refresh()) this.stale = true;
    this.closeGaps();
    if (this.stale && !this.pixi.context.isLost) {
      this.stale = false;
      this.scene.updateMasks();
      this.render({ container: this.scene.root });
      if (this.layout !== layouts) this.noteShown();
      this.pictures.drawnAt = GetTime();
      this.drawings++;
      if (this.drawings % TIDY_UP === 0) this.tidyUp();
    }
    this.freeUnused();
  }

  /** The library keeps an empty entry for every texture and buffer that ever was, and leaves them to its collector. */
  private tidyUp(): void {
    // biome-ignore lint/complexity/useLiteralKeys: the lists are private; its own way of tidying waits for ten thousand entries each
    for (const { context, hash } of this.pixi.gc['_managedResourceHashes']) context[hash] = cleanHash(context[hash]);
  }

  private copyChanges(): void {
    const { changed, left } = this.stage;
    if (!changed.length && !left.length) return;
    this.stale = true;
    for (const object of left) if (!object.stage) this.scene.drop(object);
    left.length = 0;
    for (const object of changed) {
      const bits = object.dirty;
      if (!object.stage || !bits) continue;
      object.dirty = 0;
      try {
        this.scene.update(object, bits);
      } catch (error) {
        report('error', `${object.name || `object ${object.hashCode}`} cannot be drawn: ${String(error)}`);
      }
    }
    changed.length = 0;
  }

  private render(options: RenderOptions): void {
    const shader = pieceShader();
    if (colorTable.changed && shader) {
      this.pixi.shader.bind(shader);
      colorTable.changed = false;
    }
    this.pixi.render(options);
  }

  /** Draws something that is not for the screen. */
  private renderApart(options: RenderOptions): void {
    this.render(options);
    this.pictures.noteDrawing(texturesInBatches());
  }

  private noteShown(): void {
    this.layout = layouts;
    this.pictures.noteShown();
    this.shown.clear();
    for (const texture of texturesInBatches()) this.shown.add(texture);
    this.pictures.noteDrawing(this.shown);
  }

  /** What the batches still name has to wait until the next drawing, which then lays them out anew. */
  private freeUnused(): void {
    const waiting = [this.pictures.freeUnused(), this.shared.freeUnused()];
    if (waiting.includes(true)) this.layOutAnew();
    this.pages.freeUnused();
  }

  private layOutAnew(): void {
    const group = this.scene.root.renderGroup;
    if (group) group.structureDidChange = true;
  }

  /**
   * What was wiped out of the batches still counts as shown, with its textures. So the batches are laid out anew as soon as nothing moves,
   * before a picture that is gone would be uploaded again, and now and then meanwhile.
   */
  private closeGaps(): void {
    const { hasDisposed } = this.pictures;
    this.pictures.hasDisposed = false;
    if (!haveGaps()) this.drawingsWithGaps = 0;
    else if (!this.stale || hasDisposed || ++this.drawingsWithGaps > LONGEST_GAPS) {
      this.stale = true;
      this.layOutAnew();
    }
  }

  /** What is alive on the device; tests count what is left behind. */
  get load(): { textures: number; shared: number } {
    return { textures: this.pixi.texture.managedTextures.filter(Boolean).length, shared: this.shared.size };
  }
}
