import type { Batch, Texture } from 'pixi.js';
import type { PlacedPicture } from '../display/FigureDrawing';
import type { PieceBatcher } from './PieceBatcher';
import type { RenderNode } from './RenderNode';

/** Something drawn with one texture, as part of a node. Underscored members belong to the batcher. */
abstract class Piece {
  readonly batcherName = 'pieces';
  readonly topology = 'triangle-list';
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  declare _batcher: PieceBatcher;
  declare _batch: Batch;
  /** The build of its batcher that it was last part of; its place in the buffers is good for that build only. */
  build = -1;
  /** The textures of its batch include its own. Set when the batches are laid out, and after a check in between. */
  isInBatch = false;
  /** Device pixels for each unit of the stage, for what is blurred unless it lies on whole pixels: texts. */
  grid?: { readonly scaleX: number; readonly scaleY: number };

  constructor(
    readonly node: RenderNode,
    public texture: Texture,
  ) {}

  get blendMode() {
    return this.node.groupBlendMode;
  }

  /** Steps into the place that another piece has in the buffers, if it fits there: then nothing around it need be laid out anew. */
  abstract replace(old: AnyPiece): boolean;

  /** What was hidden when the batches were laid out last has no place in them, though it may still know its former one. */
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

/** An upright rectangle in the node's coordinates: nearly everything that moves. */
export class Quad extends Piece {
  readonly packAsQuad = true;
  readonly attributeSize = 4;
  readonly indexSize = 6;
  readonly bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  /** The picture of a figure that it draws. Its place lies between the quad's coordinates and the node's. */
  part?: PlacedPicture;
  /** What `part` showed when this quad was made. */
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

  /** The part of the texture that it shows, in shares of its size. */
  show(u0: number, v0: number, u1: number, v1: number): this {
    this.u0 = u0;
    this.v0 = v0;
    this.u1 = u1;
    this.v1 = v1;
    return this;
  }
}

/** Triangles in the node's coordinates: x, y, x, y... and the matching places in the texture. */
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
    /** Blue, green, red: the order of the buffers. */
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
