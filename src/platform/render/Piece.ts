import type { Batch, Texture } from 'pixi.js';
import type { PlacedPicture } from '../display/FigureDrawing';
import type { PieceBatcher } from './PieceBatcher';
import type { RenderNode } from './RenderNode';

/** A part of a node that is drawn with one texture. Members with an underscore belong to PixiJS's batcher. */
abstract class Piece {
  readonly batcherName = 'pieces';
  readonly topology = 'triangle-list';
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  declare _batcher: PieceBatcher;
  declare _batch: Batch;
  /** Number of the batcher's build in which the piece was last placed. Its place in the buffers is valid for that build only. */
  build = -1;
  /** Whether its batch has the piece's texture. True after the batches were laid out; `PiecePipe` checks pieces that come later. */
  isInBatch = false;
  /** Device pixels per stage unit. Only texts have it: they are moved to whole pixels, since they would be blurred in between. */
  grid?: { readonly scaleX: number; readonly scaleY: number };

  constructor(
    readonly node: RenderNode,
    public texture: Texture,
  ) {}

  get blendMode() {
    return this.node.groupBlendMode;
  }

  /** Takes another piece's place in the buffers, so that the batches need not be laid out anew. Returns false if it does not fit. */
  abstract replace(old: AnyPiece): boolean;

  /**
   * Whether the piece has a place in the present buffers. A piece that was hidden when they were last laid out has none, even if its
   * members still name an earlier one.
   */
  get isPlaced(): boolean {
    return this.build >= 0 && this.build === this._batcher.build;
  }

  protected takePlaceOf(old: AnyPiece): true {
    this._textureId = old._textureId;
    this._attributeStart = old._attributeStart;
    this._indexStart = old._indexStart;
    this._batcher = old._batcher;
    this._batch = old._batch;
    this.build = old.build;
    return true;
  }
}

/** An upright rectangle in the node's coordinates. Most pieces are of this kind. */
export class Quad extends Piece {
  readonly packAsQuad = true;
  readonly attributeSize = 4;
  readonly indexSize = 6;
  readonly bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  /** The picture of a figure, if the quad draws one. Its `place` converts the quad's coordinates to those of the node. */
  part?: PlacedPicture;
  /** The texture of `part` when this quad was made. */
  partTexture?: PlacedPicture['texture'];
  u0 = 0;
  v0 = 0;
  u1 = 1;
  v1 = 1;

  place(left: number, top: number, right: number, bottom: number): this {
    this.bounds.minX = left;
    this.bounds.minY = top;
    this.bounds.maxX = right;
    this.bounds.maxY = bottom;
    return this;
  }

  replace(old: AnyPiece): boolean {
    return old.packAsQuad && this.takePlaceOf(old);
  }

  /** Sets which part of the texture is shown, in fractions of the texture's size. */
  show(u0: number, v0: number, u1: number, v1: number): this {
    this.u0 = u0;
    this.v0 = v0;
    this.u1 = u1;
    this.v1 = v1;
    return this;
  }
}

/**
 * Triangles. `positions` are x, y, x, y... in the node's coordinates, `uvs` the matching points of the texture in fractions of its size,
 * and `indices` the three corners of each triangle.
 */
export interface Triangles {
  positions: number[];
  uvs: number[];
  indices: number[];
}

export class Mesh extends Piece {
  readonly packAsQuad = false;
  readonly indexOffset = 0;
  readonly attributeOffset = 0;
  readonly positions: number[];
  readonly uvs: number[];
  readonly indices: number[];

  constructor(
    node: RenderNode,
    texture: Texture,
    { positions, uvs, indices }: Triangles,
    /** The colour as 0xBBGGRR, which is the order in the buffers. */
    readonly bgr = 0xffffff,
    readonly alpha = 1,
  ) {
    super(node, texture);
    this.positions = positions;
    this.uvs = uvs;
    this.indices = indices;
  }

  replace(old: AnyPiece): boolean {
    const fits =
      !old.packAsQuad &&
      old.positions.length === this.positions.length &&
      old.indices.length === this.indices.length &&
      old.indices.every((corner, i) => corner === this.indices[i]);
    return fits && this.takePlaceOf(old);
  }

  get attributeSize(): number {
    return this.positions.length / 2;
  }

  get indexSize(): number {
    return this.indices.length;
  }
}

export type AnyPiece = Quad | Mesh;
