import { Bitmap } from '../../display/Bitmap';
import { DisplayObject } from '../../display/DisplayObject';
import { Matrix } from '../../display/geometry';
import type { Texture } from '../../display/Texture';
import { Events } from '../../events/GameEvent';
import { type Animated, animationClock } from '../AnimationClock';
import { Armature } from './Armature';
import { ArmatureAnimation } from './ArmatureAnimation';
import type { ArmatureData, SlotData } from './SkeletonData';

/** A picture that is placed by a matrix alone: taking it apart into angles and back would cost more than the whole pose. */
class SlotPicture extends Bitmap {
  private readonly place = new Matrix();

  override localMatrix(out: Matrix): Matrix {
    return out.copyFrom(this.place);
  }

  override get matrix(): Matrix {
    return this.localMatrix(new Matrix());
  }
  override set matrix(m: Matrix) {
    const { place } = this;
    if (m.a === place.a && m.b === place.b && m.c === place.c && m.d === place.d && m.tx === place.tx && m.ty === place.ty) return;
    place.copyFrom(m);
    this.placeChanged(true);
  }
}

const scratch = new Matrix();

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
  /** What shows each item of each slot. Pictures take turns on one object: showing another one would lay out the drawing anew. */
  private readonly shapes: readonly (readonly (SlotPicture | ArmatureDisplay)[])[];
  private readonly nested: ArmatureDisplay[] = [];
  private shownVersion = -1;

  constructor(
    data: ArmatureData,
    private readonly sheet: ReadonlyMap<string, Texture>,
  ) {
    super();
    this.armature = new Armature(data);
    this.animation = new ArmatureAnimation(this.armature, () => this.emit(Events.COMPLETE));
    this.shapes = data.slots.map((slot) => this.shapesOf(slot));
    this.show();
  }

  private shapesOf({ items }: SlotData): (SlotPicture | ArmatureDisplay)[] {
    let picture: SlotPicture | undefined;
    return items.map(({ armature }) => (armature ? this.addNested(armature) : (picture ??= this.addChild(new SlotPicture()))));
  }

  private addNested(data: ArmatureData): ArmatureDisplay {
    const figure = this.addChild(new ArmatureDisplay(data, this.sheet));
    this.nested.push(figure);
    return figure;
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
      for (let i = 0; i < this.shapes.length; i++) this.showSlot(i);
    }
    for (let i = 0; i < this.nested.length; i++) this.nested[i].show();
  }

  private showSlot(index: number): void {
    const { armature } = this;
    const { bone, items } = armature.data.slots[index];
    const item = armature.items[index];
    const shapes = this.shapes[index];
    const shown = shapes[item];
    for (const shape of shapes) shape.visible = shape === shown;
    if (!shown) return;
    if (shown instanceof SlotPicture) shown.texture = this.sheet.get(items[item].name);
    shown.alpha = armature.alphas[index];
    shown.matrix = scratch.multiply(armature.boneMatrix(bone, scratch), items[item].placement);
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
