import { ViewContainer } from 'pixi.js';
import type { ColorMatrix, DisplayObject } from '../display/DisplayObject';
import { Matrix } from '../display/geometry';
import type { Frame } from './Clip';
import type { AnyPiece } from './Piece';

const scratch = new Matrix();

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

  /** Without an object it stays where its parent is. */
  constructor(readonly object?: DisplayObject) {
    super({});
    this.allowChildren = true;
  }

  show(pieces: readonly AnyPiece[]): void {
    const old = this.pieces;
    if (!old.length && !pieces.length) return;
    if (old.length !== pieces.length || !pieces.every((piece, i) => piece.replace(old[i]))) this.reshaped = true;
    this.pieces = pieces;
    this.repaint();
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
      if (piece.packAsQuad) this._bounds.addBounds(piece.bounds);
      else this._bounds.addVertexData(piece.positions as unknown as Float32Array, 0, piece.positions.length);
  }
}
