import { Container } from 'pixi.js';
import { Dirty, type DisplayObject } from '../display/DisplayObject';
import { Rectangle } from '../display/geometry';
import { Frame, ObjectClip } from './Clip';
import { colorTable, combineColors } from './ColorTable';
import { type Brushes, paint } from './painters';
import { RenderNode } from './RenderNode';

/**
 * Display objects as PixiJS sees them. `update` copies what an object's dirty bits name, and nothing else.
 * Each object has its counterpart in here; the scene that is on the screen also notes it in the object itself.
 */
export class Scene {
  readonly root = new Container();
  private readonly masks = new Map<RenderNode, ObjectClip | undefined>();

  constructor(
    private readonly brushes: Brushes,
    private readonly nodes: { get(object: DisplayObject): RenderNode | undefined; set(object: DisplayObject, node?: RenderNode): void },
  ) {}

  nodeOf(object: DisplayObject): RenderNode {
    let node = this.nodes.get(object);
    if (!node) this.nodes.set(object, (node = new RenderNode(object)));
    return node;
  }

  update(object: DisplayObject, bits: number): void {
    const node = this.nodeOf(object);
    if (bits & ~Dirty.PLACE) {
      const isToggled = node.visible !== object.visible && object.numChildren > 0;
      if (isToggled || bits & Dirty.CHILDREN) this.arrange(node, object);
      if (bits & Dirty.LOOK) this.look(node, object);
      if (bits & Dirty.DRAWING) paint(node, object.drawing, this.brushes);
      else if (bits & Dirty.PARTS) node.repaint();
      if (bits & Dirty.CLIP) this.clip(node, object);
      const above = object.parent && this.nodes.get(object.parent);
      if (!node.parent && above && isSeen(object)) this.arrange(above, object.parent as DisplayObject);
    }
    if (bits & (Dirty.PLACE | Dirty.CLIP)) node.follow(object);
  }

  /** An object with all that is in it. */
  copy(object: DisplayObject, bits: number = Dirty.ALL): void {
    this.update(object, bits);
    for (const child of object.children) this.copy(child, bits);
  }

  /** The object has left: gives back all that its counterpart holds. */
  drop(object: DisplayObject): void {
    const node = this.nodes.get(object);
    if (!node) return;
    this.nodes.set(object, undefined);
    node.vanish(() => node.removeFromParent());
    paint(node, undefined, this.brushes);
    colorTable.release(node.colors);
    this.masks.get(node)?.remove();
    this.masks.delete(node);
    node.destroy();
  }

  /** Masks that have come, gone or changed places since the last drawing. */
  updateMasks(): void {
    for (const [node, clip] of this.masks) {
      const mask = node.object?.mask as DisplayObject | undefined;
      const wanted = mask && this.nodes.get(mask);
      if (clip?.mask === wanted) continue;
      clip?.remove();
      this.masks.set(node, wanted && new ObjectClip(node, wanted));
    }
    // What one object has given up may still be the mask of another.
    for (const clip of this.masks.values()) clip?.hideMask();
  }

  /**
   * Brings the children into the object's order. What clips the node stays behind them.
   * Those that show nothing are left out, and a hidden node has none: PixiJS would work out their places whenever anything above them moves.
   */
  private arrange(node: RenderNode, object: DisplayObject): void {
    for (const child of [...node.children])
      if (child instanceof RenderNode && child.object && (child.object.parent !== object || !object.visible || !isSeen(child.object)))
        child.vanish(() => node.removeChild(child));
    if (!object.visible) return;
    let at = 0;
    for (const child of object.children) {
      if (!isSeen(child)) continue;
      const wanted = this.nodeOf(child);
      if (node.children[at] !== wanted) node.addChildAt(wanted, at);
      at++;
    }
  }

  private look(node: RenderNode, object: DisplayObject): void {
    node.alpha = object.alpha;
    if (object.visible) node.visible = true;
    else if (node.visible) node.vanish(() => (node.visible = false));
    // Whatever is in an object that adds or erases does so as well.
    node.blendMode = object.blendMode === 'normal' ? 'inherit' : object.blendMode;
    this.recolor(node, object);
  }

  private recolor(node: RenderNode, object: DisplayObject): void {
    const above = (object.parent && this.nodes.get(object.parent))?.colorMatrix;
    const own = object.colorMatrix;
    const matrix = above && own ? combineColors(above, own) : (own ?? above);
    if (node.colorMatrix === matrix) return;
    const old = node.colors;
    node.colorMatrix = matrix;
    node.colors = matrix ? colorTable.use(matrix) : 0;
    colorTable.release(old);
    if (node.colors === old) return;
    if (node.pieces.length) node.repaint();
    for (const child of object.children) if (this.nodes.get(child)) this.recolor(this.nodeOf(child), child);
  }

  private clip(node: RenderNode, object: DisplayObject): void {
    const { mask } = object;
    this.frame(node, object);
    if (mask && !(mask instanceof Rectangle)) this.masks.set(node, this.masks.get(node));
    else {
      this.masks.get(node)?.remove();
      this.masks.delete(node);
    }
  }

  /** What is in an object is framed like the object itself. */
  private frame(node: RenderNode, object: DisplayObject): void {
    const { parent, scrollRect, mask } = object;
    const frameWith = (area: Rectangle, outer?: Frame) => {
      const old = node.frame;
      // The numbers of a scrolled area change in place.
      return old?.area === area && old.outer === outer ? old : new Frame(node, area, outer);
    };
    let frame = parent && this.nodes.get(parent)?.frame;
    if (scrollRect) frame = frameWith(scrollRect, frame);
    if (mask instanceof Rectangle) frame = frameWith(mask, frame);
    if (node.frame === frame) return;
    node.frame = frame;
    if (node.pieces.length) node.repaint();
    for (const child of object.children) if (this.nodes.get(child)) this.frame(this.nodeOf(child), child);
  }
}

/** Whether an object or anything in it may show something. */
const isSeen = (object: DisplayObject): boolean => object.visible && (!!object.drawing || object.numChildren > 0);
