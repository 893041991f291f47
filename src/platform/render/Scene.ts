import { Container } from 'pixi.js';
import { Dirty, type DisplayObject } from '../display/DisplayObject';
import { Rectangle } from '../display/geometry';
import { Frame, ObjectClip } from './Clip';
import { colorTable, combineColors } from './ColorTable';
import { type Brushes, paint } from './painters';
import { RenderNode } from './RenderNode';

/** A copy of display objects in PixiJS's tree, with one node for each object. `update` copies only what the given bits of `Dirty` name. */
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
      if (!node.parent && above && this.belongs(object)) this.arrange(above, object.parent as DisplayObject);
    }
    if (bits & (Dirty.PLACE | Dirty.CLIP)) node.follow(object);
  }

  /** Copies an object and all its descendants. */
  copy(object: DisplayObject, bits: number = Dirty.ALL): void {
    this.update(object, bits);
    for (const child of object.children) this.copy(child, bits);
  }

  /** Destroys the node of an object that has left, and releases everything that it used. */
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

  /** Applies the masks that have changed since the last drawing. An object that is hidden or not in this scene does not mask anything. */
  updateMasks(): void {
    for (const [node, clip] of this.masks) {
      const mask = node.object.mask as DisplayObject | undefined;
      const wanted = mask && this.isShown(mask) ? this.nodes.get(mask) : undefined;
      if (clip?.mask === wanted) continue;
      clip?.remove();
      this.masks.set(node, wanted && new ObjectClip(node, wanted));
    }
    // An object that no longer masks one node may still be the mask of another.
    for (const clip of this.masks.values()) {
      if (!clip) continue;
      clip.hideMask();
      const { object, parent } = clip.mask;
      const above = object.parent && this.nodes.get(object.parent);
      if (!parent && above) this.arrange(above, object.parent as DisplayObject);
    }
  }

  /** Whether neither the object nor anything above it in this scene is hidden. */
  private isShown(object: DisplayObject): boolean {
    const { parent } = object;
    return object.visible && (!parent || !this.nodes.get(parent) || this.isShown(parent));
  }

  /** Whether PixiJS needs the object's node: the object or its children may show something, or it is a mask. */
  private belongs(object: DisplayObject): boolean {
    if (object.visible && (object.drawing || object.numChildren)) return true;
    return this.nodes.get(object)?.includeInBuild === false;
  }

  /**
   * Puts the nodes of the children into the order of the display list. Children that show nothing are left out, and a hidden node has none,
   * because PixiJS would compute their positions whenever a parent moves.
   */
  private arrange(node: RenderNode, object: DisplayObject): void {
    for (const child of [...node.children])
      if (child instanceof RenderNode && (child.object.parent !== object || !object.visible || !this.belongs(child.object)))
        child.vanish(() => node.removeChild(child));
    if (!object.visible) return;
    let at = 0;
    for (const child of object.children) {
      if (!this.belongs(child)) continue;
      const wanted = this.nodeOf(child);
      if (node.children[at] !== wanted) node.addChildAt(wanted, at);
      at++;
    }
  }

  private look(node: RenderNode, object: DisplayObject): void {
    node.alpha = object.alpha;
    if (object.visible) node.visible = true;
    else if (node.visible) node.vanish(() => (node.visible = false));
    // Children of an object that adds or erases do so as well.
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

  /** Sets the frame of a node and its descendants. Children have the frame of their parent, or a smaller one inside it. */
  private frame(node: RenderNode, object: DisplayObject): void {
    const { parent, scrollRect, mask } = object;
    const frameWith = (area: Rectangle, outer?: Frame) => {
      const old = node.frame;
      // A `scrollRect` stays the same rectangle when its numbers change, so its frame can stay, too.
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
