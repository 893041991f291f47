import { Matrix as PixiMatrix, Texture as PixiTexture, type RenderOptions, RenderTexture, type WebGLRenderer } from 'pixi.js';
import type { DisplayObject } from '../display/DisplayObject';
import type { Rectangle } from '../display/geometry';
import type { Snapshots } from '../display/snapshot';
import { BitmapData, Texture } from '../display/Texture';
import { newCanvas } from './canvas';
import type { Brushes } from './painters';
import type { RenderNode } from './RenderNode';
import { Scene } from './Scene';

/** Draws objects into new pictures. Each time, the object is copied into a scene that exists only for this drawing. */
export class SnapshotPainter implements Snapshots {
  /** What the existing pictures show. Only the graphics device has their content, so they are drawn again when it was lost. */
  private readonly drawn = new Map<RenderTexture, [object: DisplayObject, area: Rectangle]>();

  constructor(
    private readonly pixi: WebGLRenderer,
    private readonly brushes: Brushes,
    private readonly render: (options: RenderOptions) => void,
  ) {}

  draw(object: DisplayObject, area: Rectangle): Texture {
    const { width, height } = area;
    const target = RenderTexture.create({ width, height, antialias: true });
    target.once('destroy', () => this.drawn.delete(target));
    this.drawn.set(target, [object, area]);
    this.fill(target, object, area);
    return new Texture(new BitmapData({ width, height, source: target }));
  }

  /** Draws all pictures again. */
  drawAgain(): void {
    for (const [target, [object, area]] of this.drawn) this.fill(target, object, area);
  }

  private fill(target: RenderTexture, object: DisplayObject, { x, y }: Rectangle): void {
    const nodes = new Map<DisplayObject, RenderNode>();
    const scene = new Scene(
      { ...this.brushes, scaleX: 1, scaleY: 1 },
      { get: (o) => nodes.get(o), set: (o, node) => (node ? nodes.set(o, node) : nodes.delete(o)) },
    );
    scene.root.addChild(scene.nodeOf(object));
    scene.copy(object);
    scene.updateMasks();

    const { a, b, c, d, tx, ty } = object.matrix;
    // Undoes the object's position in its parent, and moves the corner of the area to that of the picture.
    const transform = new PixiMatrix(a, b, c, d, tx, ty).invert().translate(-x, -y);
    this.render({ container: scene.root, target, transform, clearColor: [0, 0, 0, 0] });

    for (const copied of [...nodes.keys()]) scene.drop(copied);
    scene.root.destroy();
  }

  async toPng({ data }: Texture): Promise<Uint8Array> {
    const target = data.image.source;
    if (!(target instanceof PixiTexture)) throw new Error('only pictures that were drawn here can be saved');
    const { pixels, width, height } = this.pixi.extract.pixels(target);
    const context = newCanvas(width, height);
    context.putImageData(new ImageData(withoutPremultiplying(pixels), width, height), 0, 0);
    const blob = await new Promise<Blob | null>((done) => context.canvas.toBlob(done, 'image/png'));
    return new Uint8Array((await blob?.arrayBuffer()) ?? []);
  }
}

/** Converts colours for a file. The graphics device keeps them multiplied by their alpha, files do not. */
function withoutPremultiplying(pixels: Uint8ClampedArray): Uint8ClampedArray<ArrayBuffer> {
  const plain = new Uint8ClampedArray(pixels);
  for (let i = 0; i < plain.length; i += 4) {
    const alpha = plain[i + 3];
    if (alpha === 0 || alpha === 255) continue;
    for (let k = 0; k < 3; k++) plain[i + k] = (plain[i + k] * 255) / alpha;
  }
  return plain;
}
