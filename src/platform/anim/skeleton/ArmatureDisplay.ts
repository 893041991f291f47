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

/** Pictures of a figure that nothing else lies between. */
class PictureLayer extends DisplayObject {
  constructor(pictures: readonly PlacedPicture[]) {
    super();
    this.drawing = new FigureDrawing(pictures);
  }
}

/** What a slot shows for each of its items. Its pictures take turns on one place. */
interface Slot {
  readonly picture?: PlacedPicture;
  readonly shapes: readonly (Texture | ArmatureDisplay | undefined)[];
}

/**
 * A figure on the display list: a picture for each slot, moved with its bones.
 * It moves on only while it is on the stage, and sends `Events.COMPLETE` after the last play of an animation.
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

  /** Puts everything that the slots can show on the display list, in their order. */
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

  /** Plays an animation; 0 plays are without end, no count is that of the file. Armatures inside play their own of that name, or their first. */
  gotoAndPlay(name: string, frame = 1, plays?: number): void {
    this.animation.gotoAndPlay(name, frame, plays);
    for (const figure of this.nested) figure.gotoAndPlay(figure.ownAnimation(name));
  }

  /** Stands still at a frame, with all that is inside. */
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

  /** Returns whether it shows another picture now. */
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

  /** Takes it off the display list for good. */
  dispose(): void {
    this.parent?.removeChild(this);
    this.removeAllEventListeners();
    this.animation.stop();
  }

  /** What is inside another armature moves on with that one. */
  protected override addedToStage(): void {
    if (!(this.parent instanceof ArmatureDisplay)) animationClock.add(this);
  }

  protected override removedFromStage(): void {
    animationClock.remove(this);
  }
}
