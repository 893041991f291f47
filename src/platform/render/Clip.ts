import { AlphaMask, StencilMask, Texture } from 'pixi.js';
import type { DisplayObject } from '../display/DisplayObject';
import type { Rectangle } from '../display/geometry';
import { Quad } from './Piece';
import { RenderNode } from './RenderNode';

/** Beyond any screen; clips may be infinite, corners may not. */
const FAR = 1e5;
const near = (value: number) => Math.min(FAR, Math.max(-FAR, value));

/** A rectangle in a node's coordinates, outside of which nothing of the node is shown. */
export class RectangleClip {
  private readonly window = new RenderNode();
  private readonly quad = new Quad(this.window, Texture.WHITE);
  private readonly effect: StencilMask;

  constructor(private readonly node: RenderNode) {
    this.window.show([this.quad]);
    node.addChild(this.window);
    this.effect = new StencilMask({ mask: this.window });
    node.addEffect(this.effect);
  }

  setTo({ x, y, width, height }: Rectangle): void {
    this.quad.place(near(x), near(y), near(x + Math.max(0, width)), near(y + Math.max(0, height)));
    this.window.repaint();
  }

  remove(): void {
    this.node.removeEffect(this.effect);
    this.node.removeChild(this.window);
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
