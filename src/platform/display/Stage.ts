import { Events } from '../events/GameEvent';
import { TouchInput } from '../input/TouchInput';
import { DisplayObject } from './DisplayObject';

/** The root of the display list, in stage units. */
export class Stage extends DisplayObject {
  /** Objects with changes that the renderer has not copied yet. Each is listed once. */
  readonly changed: DisplayObject[] = [];
  /** Objects that have left the stage since the last drawing. Some may already be back. */
  readonly left: DisplayObject[] = [];
  readonly touch = new TouchInput(this);

  constructor(
    private w = 720,
    private h = 1280,
  ) {
    super();
    this.stage = this;
    this.dirty = 0;
    this.touchEnabled = true;
  }

  get stageWidth(): number {
    return this.w;
  }

  get stageHeight(): number {
    return this.h;
  }

  resize(width: number, height: number): void {
    if (this.w === width && this.h === height) return;
    this.w = width;
    this.h = height;
    this.emit(Events.RESIZE);
  }

  override covers(): boolean {
    return true;
  }
}
