// PixiJS draws masks by pictures with a filter.
import 'pixi.js/filters';
import 'pixi.js/unsafe-eval';
import './PiecePipe';
import { cleanHash, type RenderOptions, Texture, type TextureSource, Ticker, WebGLRenderer } from 'pixi.js';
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
import { replaceVertexArrays } from './vertexArrays';

/** Keeps each object's node in the object itself. A map would be slower, and the renderer needs nodes thousands of times a frame. */
const carried = {
  get: (object: DisplayObject) => object.rendered as RenderNode | undefined,
  set: (object: DisplayObject, node?: RenderNode) => {
    object.rendered = node;
  },
};

/** The most drawings in a row with gaps in the batches. */
const LONGEST_GAPS = 30;

/** Number of drawings between two calls of `tidyUp`. */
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
  /** The textures that are on the screen at present. They must not be freed. */
  private readonly shown = new Set<TextureSource>();
  private readonly pictures = new Pictures(this.shown);
  private readonly shared = new SharedTextures(this.shown);
  private readonly pages = new TextPages(this.shown);
  private readonly brushes = { pictures: this.pictures, shared: this.shared, pages: this.pages, scaleX: 1, scaleY: 1 };
  private readonly scene = new Scene(this.brushes, carried);
  private readonly snapshots: SnapshotPainter;
  private stale = true;
  /** Whether the graphics device has lost all content since the last drawing. */
  private wasLost = false;
  private drawingsWithGaps = 0;
  /** The value of `layouts` when `shown` was last updated. */
  private layout = -1;
  /** Number of drawings so far. Tests and benchmarks check that a still screen adds none. */
  drawings = 0;

  /** `webGL` is the version to ask for. Without version 2, the renderer takes version 1. */
  static async create(stage: Stage, canvas: HTMLCanvasElement, webGL: 1 | 2 = 2): Promise<Renderer> {
    const pixi = new WebGLRenderer();
    if (webGL === 1) replaceVertexArrays(pixi);
    await pixi.init({
      canvas,
      width: canvas.width,
      height: canvas.height,
      // The client releases pictures by rules of its own; a second collector would make them flicker.
      gcActive: false,
      // Denser screens show smooth edges without it.
      antialias: !(globalThis.devicePixelRatio >= 2),
      backgroundColor: 0x000000,
      skipExtensionImports: true,
      preferWebGLVersion: webGL,
    });
    // PixiJS's own ticker would run in each frame, only for collectors that are off.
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
    this.snapshots = new SnapshotPainter(pixi, this.brushes, (options) => this.renderApart(options));
    useSnapshots(this.snapshots);
    // A graphics device that was lost has no content when it comes back.
    pixi.runners.contextChange.add({
      contextChange: () => {
        this.stale = this.wasLost = colorTable.changed = true;
        // PixiJS itself forgets only what was bound to the first 16 units.
        for (let unit = 16; unit < pixi.limits.maxBatchableTextures; unit++) pixi.texture.bind(Texture.EMPTY, unit);
      },
    });
  }

  /** Sets the size of the canvas in device pixels. The stage is stretched to it, separately in width and height. */
  resize(width: number, height: number): void {
    const scaleX = width / this.stage.stageWidth;
    const scaleY = height / this.stage.stageHeight;
    this.pixi.resize(width, height);
    this.scene.root.scale.set(scaleX, scaleY);
    this.stale = true;
    if (this.brushes.scaleX === scaleX && this.brushes.scaleY === scaleY) return;
    Object.assign(this.brushes, { scaleX, scaleY });
    // Texts must be drawn again, because their pictures have the resolution of the screen.
    this.scene.copy(this.stage, Dirty.DRAWING);
  }

  /** Brings the screen up to date. */
  draw(): void {
    this.copyChanges();
    if (this.pictures.refresh()) this.stale = true;
    this.closeGaps();
    if (this.stale && !this.pixi.context.isLost) {
      this.stale = false;
      if (this.wasLost) {
        this.wasLost = false;
        this.snapshots.drawAgain();
      }
      this.scene.updateMasks();
      this.render({ container: this.scene.root });
      if (this.layout !== layouts) this.noteShown();
      this.pictures.drawnAt = GetTime();
      this.drawings++;
      if (this.drawings % TIDY_UP === 0) this.tidyUp();
    }
    this.freeUnused();
  }

  /**
   * Removes the empty entries that PixiJS keeps for every texture and buffer that ever existed. Its own collector is off. The lists are no part
   * of its interface, so `package.json` pins its version.
   */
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
      // The last target can be a snapshot that no longer exists.
      this.pixi.renderTarget.bind({ target: this.pixi.view.renderTarget, clear: false });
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

  /** Frees what is no longer used. What the batches still contain has to wait until the next drawing, for which they are laid out anew. */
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
   * Lays the batches out anew if pieces have been wiped out of them, because the textures of these pieces still count as shown. This waits
   * until nothing moves, but for at most `LONGEST_GAPS` drawings. After a picture was disposed it happens at once, because the picture
   * would be uploaded again.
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

  /** Number of textures on the graphics device, and of shared textures. Tests use them to find leaks. */
  get load(): { textures: number; shared: number } {
    return { textures: this.pixi.texture.managedTextures.filter(Boolean).length, shared: this.shared.size };
  }
}
