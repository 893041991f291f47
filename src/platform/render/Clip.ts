import { AlphaMask, StencilMask } from 'pixi.js';
import type { DisplayObject } from '../display/DisplayObject';
import type { Rectangle } from '../display/geometry';
import type { RenderNode } from './RenderNode';

/** The shader gets edges in quarters of a unit, as integers of 16 bits. */
const QUARTERS = 4;
const FAR = 0x7fff;
const pack = (x: number, y: number) => (inQuarters(x) & 0xffff) | (inQuarters(y) << 16);
const inQuarters = (place: number) => Math.min(FAR, Math.max(-FAR, Math.round(place * QUARTERS)));

/** Limits a corner of a clip, because clips may be infinite. */
const near = (place: number) => Math.min(FAR, Math.max(-FAR, place));

/** The edges of a frame for the shader: `start` has left and top in one number, `end` right and bottom. */
export interface Edges {
  readonly start: number;
  readonly end: number;
}

export const NO_EDGES: Edges = { start: pack(-FAR, -FAR), end: pack(FAR, FAR) };

/**
 * A rectangle in a node's coordinates. Nothing of the node and its children is visible outside of it. The shader gets the edges with each
 * piece, because a mask of the graphics device would interrupt the drawing. For a rotated node, the edges are those of the smallest upright
 * rectangle around the frame.
 */
export class Frame {
  /** Number of the drawing for which the edges were last computed. */
  private drawing = -1;
  private left = 0;
  private top = 0;
  private right = 0;
  private bottom = 0;
  private packed = NO_EDGES;

  constructor(
    private readonly node: RenderNode,
    readonly area: Rectangle,
    /** The next larger frame around this one, which limits it as well. */
    readonly outer?: Frame,
  ) {}

  /**
   * The edges in the present drawing. Must not be read before the drawing has reached a piece in the frame, because only then are the
   * positions of all parents up to date.
   */
  get edges(): Edges {
    // A mask can be in a hidden object, which is in no drawing.
    const drawing = this.node.parentRenderGroup?.updateTick ?? -1;
    if (this.drawing !== drawing || drawing < 0) {
      this.drawing = drawing;
      this.measure();
      this.packed = { start: pack(this.left, this.top), end: pack(this.right, this.bottom) };
    }
    return this.packed;
  }

  private measure(): void {
    const { area, outer } = this;
    const { a, b, c, d, tx, ty } = this.node.groupTransform;
    const [x, y, right, bottom] = [near(area.x), near(area.y), near(area.right), near(area.bottom)];
    this.left = tx + Math.min(a * x, a * right) + Math.min(c * y, c * bottom);
    this.right = tx + Math.max(a * x, a * right) + Math.max(c * y, c * bottom);
    this.top = ty + Math.min(b * x, b * right) + Math.min(d * y, d * bottom);
    this.bottom = ty + Math.max(b * x, b * right) + Math.max(d * y, d * bottom);
    if (!outer) return;
    outer.measure();
    this.left = Math.max(this.left, outer.left);
    this.top = Math.max(this.top, outer.top);
    this.right = Math.min(this.right, outer.right);
    this.bottom = Math.min(this.bottom, outer.bottom);
  }
}

/** Uses another object as a mask. Vector shapes cut sharply, pictures and texts by their transparency. */
export class ObjectClip {
  private readonly effect: StencilMask | AlphaMask;

  constructor(
    private readonly node: RenderNode,
    readonly mask: RenderNode,
  ) {
    const sharp = isShape(mask.object);
    this.effect = sharp ? new StencilMask({ mask }) : new AlphaMask({ mask });
    if (!sharp) node.setMask({ channel: 'alpha' });
    node.addEffect(this.effect);
    this.layOutAnew();
  }

  /** Keeps the mask itself from being drawn. */
  hideMask(): void {
    this.mask.includeInBuild = false;
  }

  remove(): void {
    this.node.removeEffect(this.effect);
    this.mask.includeInBuild = this.mask.measurable = true;
    this.layOutAnew();
  }

  /** PixiJS does this by itself only if the masked node is in its tree. */
  private layOutAnew(): void {
    const group = this.mask.parentRenderGroup;
    if (group) group.structureDidChange = true;
  }
}

function isShape(object: DisplayObject): boolean {
  return (!object.drawing || object.drawing.kind === 'shape') && object.children.every(isShape);
}
