import { AlphaMask, StencilMask } from 'pixi.js';
import type { DisplayObject } from '../display/DisplayObject';
import type { Rectangle } from '../display/geometry';
import type { RenderNode } from './RenderNode';

/** The device gets edges as whole quarters of a unit, in 16 bits each. */
const QUARTERS = 4;
const FAR = 0x7fff;
const pack = (x: number, y: number) => (inQuarters(x) & 0xffff) | (inQuarters(y) << 16);
const inQuarters = (place: number) => Math.min(FAR, Math.max(-FAR, Math.round(place * QUARTERS)));

/** Clips may be infinite, corners may not. */
const near = (place: number) => Math.min(FAR, Math.max(-FAR, place));

/** The edges for the device: left and top in one word, right and bottom in the other. */
export interface Edges {
  readonly start: number;
  readonly end: number;
}

export const NO_EDGES: Edges = { start: pack(-FAR, -FAR), end: pack(FAR, FAR) };

/**
 * A rectangle in a node's coordinates, outside of which nothing is shown of the node and of what is in it. Each piece tells the shader
 * its edges, where a mask of the device would interrupt the drawing. The frame of a turned node is the upright one around it.
 */
export class Frame {
  /** Where it was in the drawing of this number. */
  private drawing = -1;
  private left = 0;
  private top = 0;
  private right = 0;
  private bottom = 0;
  private packed = NO_EDGES;

  constructor(
    private readonly node: RenderNode,
    readonly area: Rectangle,
    /** That of an object above. */
    readonly outer?: Frame,
  ) {}

  /** To be asked when the drawing has come to a piece inside: by then everything above it is in its place. */
  get edges(): Edges {
    const drawing = this.node.parentRenderGroup.updateTick;
    if (this.drawing !== drawing) {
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

/** Another object as a mask: shapes cut sharply, pictures and texts by their transparency. */
export class ObjectClip {
  private readonly effect: StencilMask | AlphaMask;

  constructor(
    private readonly node: RenderNode,
    readonly mask: RenderNode,
  ) {
    const sharp = !mask.object || isShape(mask.object);
    this.effect = sharp ? new StencilMask({ mask }) : new AlphaMask({ mask });
    if (!sharp) node.setMask({ channel: 'alpha' });
    node.addEffect(this.effect);
  }

  /** A mask is not drawn in its own place. */
  hideMask(): void {
    this.mask.includeInBuild = false;
  }

  remove(): void {
    this.node.removeEffect(this.effect);
    this.mask.includeInBuild = this.mask.measurable = true;
  }
}

function isShape(object: DisplayObject): boolean {
  return (!object.drawing || object.drawing.kind === 'shape') && object.children.every(isShape);
}
