import { type Bounds, Matrix as PixiMatrix, ViewContainer } from 'pixi.js';
import type { ColorMatrix, DisplayObject } from '../display/DisplayObject';
import { Matrix } from '../display/geometry';
import { type Frame, NO_EDGES } from './Clip';
import type { AnyPiece, Quad } from './Piece';

const scratch = new Matrix();
const partMatrix = new PixiMatrix();

/** A display object as PixiJS sees it: a place in its tree, and the pieces that a painter made of its drawing. */
export class RenderNode extends ViewContainer {
  override readonly renderPipeId = 'pieces';
  readonly batched = true;
  pieces: readonly AnyPiece[] = [];
  /** Keys of the shared textures that the pieces use. */
  shared: readonly string[] = [];
  /** Pieces have come, gone or changed their number of corners: the batches must be laid out anew. */
  reshaped = false;
  /** Number of the colour matrix in force, its own or that of an object above; 0 for none. */
  colors = 0;
  colorMatrix?: ColorMatrix;
  /** What of it is shown: its own frame or that of an object above. */
  frame?: Frame;
  /** The edges of the frame in the present drawing. */
  edges = NO_EDGES;

  /** Without an object it stays where its parent is. */
  constructor(readonly object?: DisplayObject) {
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

  /** Wipes its pieces out of the batches. */
  private wipe(): void {
    for (const piece of this.pieces) if (piece.isPlaced) piece._batcher.wipe(piece);
  }

  /** Takes the node off the screen, by leaving the tree or by hiding. If possible, the batches need not be laid out anew for that. */
  vanish(leave: () => void): void {
    const group = this.parentRenderGroup;
    const isStale = !group || group.structureDidChange || !this.isPlain();
    if (!isStale) this.wipeAll();
    leave();
    if (!isStale) group.structureDidChange = false;
  }

  /** Whether nothing in it needs more than pieces: masks do. */
  private isPlain(): boolean {
    return !this.effects?.length && this.children.every((child) => child instanceof RenderNode && child.isPlain());
  }

  private wipeAll(): void {
    this.wipe();
    for (const child of this.children) if (child instanceof RenderNode) child.wipeAll();
  }

  /** The pieces look or lie differently. */
  repaint(): void {
    this.onViewUpdate();
  }

  /** PixiJS asks whenever anything above the node has moved; `follow` has answered already. */
  override updateLocalTransform(): void {}

  /** Goes to where its object is now. */
  follow(object: DisplayObject): void {
    this._onUpdate();
    const m = object.localMatrix(scratch);
    const scroll = object.scrollRect;
    if (scroll) this.localTransform.set(m.a, m.b, m.c, m.d, m.tx - m.a * scroll.x - m.c * scroll.y, m.ty - m.b * scroll.x - m.d * scroll.y);
    else this.localTransform.set(m.a, m.b, m.c, m.d, m.tx, m.ty);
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
