import { type Bounds, Matrix as PixiMatrix, ViewContainer } from 'pixi.js';
import type { ColorMatrix, DisplayObject } from '../display/DisplayObject';
import { type Frame, NO_EDGES } from './Clip';
import type { AnyPiece, Quad } from './Piece';

const partMatrix = new PixiMatrix();

/** The counterpart of a display object in PixiJS's tree, with the pieces that a painter made of the object's drawing. */
export class RenderNode extends ViewContainer {
  override readonly renderPipeId = 'pieces';
  readonly batched = true;
  pieces: readonly AnyPiece[] = [];
  /** Keys of the shared textures that the pieces use. */
  shared: readonly string[] = [];
  /** Set when pieces have come or gone, or do not fit into the old places. Then the batches must be laid out anew. */
  reshaped = false;
  /** Number of the colour matrix in `colorTable`, with those of all parents included; 0 for none. */
  colors = 0;
  colorMatrix?: ColorMatrix;
  /** The frame that limits what is visible of the node: its own or that of a parent. */
  frame?: Frame;
  /** The edges of the frame in the present drawing. */
  edges = NO_EDGES;

  constructor(readonly object: DisplayObject) {
    super({});
    this.allowChildren = true;
  }

  show(pieces: readonly AnyPiece[]): void {
    const old = this.pieces;
    if (!old.length && !pieces.length) return;
    if (!pieces.length) this.wipe();
    else if (old.length !== pieces.length || !pieces.every((piece, i) => piece.replace(old[i]))) this.reshaped = true;
    this.pieces = pieces;
    this.repaint();
  }

  /** Makes its pieces in the batches invisible. */
  private wipe(): void {
    for (const piece of this.pieces) if (piece.isPlaced) piece._batcher.wipe(piece);
  }

  /**
   * Takes the node off the screen. `leave` removes it from the tree or hides it. If possible, its pieces are only wiped out of the batches,
   * which then need not be laid out anew.
   */
  vanish(leave: () => void): void {
    const group = this.parentRenderGroup;
    const isStale = !group || group.structureDidChange || !this.isPlain();
    if (!isStale) this.wipeAll();
    leave();
    if (!isStale) group.structureDidChange = false;
  }

  /** Whether the node and its children can be drawn without masks, with pieces only. */
  private isPlain(): boolean {
    return !this.effects?.length && this.children.every((child) => child instanceof RenderNode && child.isPlain());
  }

  private wipeAll(): void {
    this.wipe();
    for (const child of this.children) if (child instanceof RenderNode) child.wipeAll();
  }

  /** Must be called when the pieces look different or have moved. */
  repaint(): void {
    this.onViewUpdate();
  }

  /** PixiJS calls this whenever a parent has moved. There is nothing to do, because `follow` has set the transform. */
  override updateLocalTransform(): void {}

  /** Copies the object's position, scale and rotation. */
  follow(object: DisplayObject): void {
    this._onUpdate();
    const place = object.localMatrix(this.localTransform);
    const scroll = object.scrollRect;
    if (!scroll) return;
    place.tx -= place.a * scroll.x + place.c * scroll.y;
    place.ty -= place.b * scroll.x + place.d * scroll.y;
  }

  protected updateBounds(): void {
    this._bounds.clear();
    for (const piece of this.pieces)
      if (piece.packAsQuad) addQuad(this._bounds, piece);
      else this._bounds.addVertexData(piece.positions as unknown as Float32Array, 0, piece.positions.length);
  }
}

function addQuad(bounds: Bounds, { bounds: own, part }: Quad): void {
  if (part) {
    const { a, b, c, d, tx, ty } = part.place;
    bounds.addFrame(own.minX, own.minY, own.maxX, own.maxY, partMatrix.set(a, b, c, d, tx, ty));
  } else bounds.addBounds(own);
}
