import { Dirty, DisplayObject } from '../../display/DisplayObject';
import { FigureDrawing, PlacedPicture } from '../../display/FigureDrawing';
import { Matrix } from '../../display/geometry';
import type { Texture } from '../../display/Texture';
import { Events } from '../../events/GameEvent';
import { type Animated, animationClock } from '../AnimationClock';
import { Armature } from './Armature';
import { ArmatureAnimation } from './ArmatureAnimation';
import type { ArmatureData, SlotItem } from './SkeletonData';

const scratch = new Matrix();

/** Consecutive pictures of a figure, drawn as one object. A nested armature between two pictures starts a new layer. */
class PictureLayer extends DisplayObject {
  constructor(pictures: readonly PlacedPicture[]) {
    super();
    this.drawing = new FigureDrawing(pictures);
  }
}

/** What a slot can show: for each of its items a texture or a nested figure. All its textures are shown by the same `picture`. */
interface Slot {
  readonly picture?: PlacedPicture;
  readonly shapes: readonly (Texture | ArmatureDisplay | undefined)[];
}

/**
 * A figure on the display list, with a picture for each slot that moves with its bone. It is animated only while it is on the stage, and
 * sends `Events.COMPLETE` after the last play of an animation.
 *
 * ```ts
 * const hero = skeletons.build('armatureName', 'card_101');
 * hero?.gotoAndPlay('attack', 1, 1);
 * ```
 */
export class ArmatureDisplay extends DisplayObject implements Animated {
  readonly armature: Armature;
  readonly animation: ArmatureAnimation;
  private readonly slots: readonly Slot[];
  private readonly layers: PictureLayer[] = [];
  private readonly nested: ArmatureDisplay[] = [];
  private shownVersion = -1;

  constructor(
    data: ArmatureData,
    private readonly sheet: ReadonlyMap<string, Texture>,
  ) {
    super();
    this.armature = new Armature(data);
    this.animation = new ArmatureAnimation(this.armature, () => this.emit(Events.COMPLETE));
    this.slots = this.fillSlots(data);
    this.show();
  }

  /** Adds everything that the slots can show to the display list, in the order of the slots. */
  private fillSlots({ slots }: ArmatureData): Slot[] {
    let layer: PlacedPicture[] = [];
    const endLayer = () => {
      if (layer.length) this.layers.push(this.addChild(new PictureLayer(layer)));
      layer = [];
    };
    const shapeOf = ({ armature, name }: SlotItem) => {
      if (!armature) return this.sheet.get(name);
      endLayer();
      const figure = this.addChild(new ArmatureDisplay(armature, this.sheet));
      this.nested.push(figure);
      return figure;
    };
    const filled = slots.map(({ items }) => {
      const picture = items.some(({ armature }) => !armature) ? new PlacedPicture() : undefined;
      if (picture) layer.push(picture);
      return { picture, shapes: items.map(shapeOf) };
    });
    endLayer();
    return filled;
  }

  /**
   * Plays an animation from a frame. `plays` says how often: 0 means endless, and without it the number in the skeleton file is used.
   * Nested armatures play their own animation of the same name, or else their first one.
   */
  gotoAndPlay(name: string, frame = 1, plays?: number): void {
    this.animation.gotoAndPlay(name, frame, plays);
    for (const figure of this.nested) figure.gotoAndPlay(figure.ownAnimation(name));
  }

  /** Shows one frame of an animation and stops there. Nested armatures do the same. */
  gotoAndStop(name: string, frame = 1): void {
    this.animation.gotoAndStop(name, frame);
    for (const figure of this.nested) figure.gotoAndStop(figure.ownAnimation(name), frame);
  }

  private ownAnimation(name: string): string {
    return this.animation.has(name) ? name : (this.animation.names[0] ?? '');
  }

  advance(ms: number): void {
    for (let i = 0; i < this.nested.length; i++) this.nested[i].advance(ms * this.animation.timeScale);
    this.animation.advance(ms);
  }

  show(): void {
    this.armature.update();
    if (this.shownVersion !== this.armature.version) {
      this.shownVersion = this.armature.version;
      let change: number = Dirty.PARTS;
      for (let i = 0; i < this.slots.length; i++) if (this.showSlot(i)) change = Dirty.DRAWING;
      for (let i = 0; i < this.layers.length; i++) this.layers[i].invalidate(change);
    }
    for (let i = 0; i < this.nested.length; i++) this.nested[i].show();
  }

  /** Updates what a slot shows. Returns whether its picture has another texture now. */
  private showSlot(index: number): boolean {
    const { armature } = this;
    const { picture, shapes } = this.slots[index];
    const item = armature.items[index];
    const shown = item < 0 ? undefined : shapes[item];
    for (let i = 0; i < shapes.length; i++) {
      const shape = shapes[i];
      if (shape instanceof ArmatureDisplay) shape.visible = shape === shown;
    }
    const texture = shown instanceof ArmatureDisplay ? undefined : shown;
    const isOther = !!picture && picture.texture !== texture;
    if (isOther) picture.texture = texture;
    if (!shown) return isOther;
    const { bone, items } = armature.data.slots[index];
    const place = armature.boneMatrix(bone, scratch);
    if (shown instanceof ArmatureDisplay) {
      shown.alpha = armature.alphas[index];
      shown.matrix = place.multiply(place, items[item].placement);
    } else if (picture) {
      picture.alpha = armature.alphas[index];
      picture.place.multiply(place, items[item].placement);
    }
    return isOther;
  }

  /** Removes the figure from the display list for good. */
  dispose(): void {
    this.parent?.removeChild(this);
    this.removeAllEventListeners();
    this.animation.stop();
  }

  /** A nested armature is advanced by the one that contains it, not by the clock. */
  protected override addedToStage(): void {
    if (!(this.parent instanceof ArmatureDisplay)) animationClock.add(this);
  }

  protected override removedFromStage(): void {
    animationClock.remove(this);
  }
}
