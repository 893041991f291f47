/*
 * Fits a bubble to each new text and anchors it at the tip of its tail, so its position is the
 * point spoken from.
 */
import { DisplayObject } from '#platform/display/DisplayObject';
import { Shape } from '#platform/display/Shape';
import { Label } from '#platform/ui/Label';

const WIDTH = 180;
const PADDING = 8;
const TAIL = 10;
const PAPER = { color: 0xfffbea };

/** What a role shouts, in a bubble over its head. */
export class RoleSpeech extends DisplayObject {
  /**
   * Added before the label, so that the text lies over the paper.
   */
  private readonly bubble = this.addChild(new Shape());
  private readonly label = this.addChild(new Label());

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
    Object.assign(this.label, { size: 18, textColor: 0x3a2a18, maxWidth: WIDTH, x: PADDING, y: PADDING });
  }

  /** Shows a speech bubble whose tail points at the role. */
  say(text: string): void {
    this.label.text = text;
    // Without this, the sizes read next could still be those of the former text.
    this.label.validateNow();
    const width = this.label.width + 2 * PADDING;
    const height = this.label.height + 2 * PADDING;
    // A label of 100 by 20 gives a box of 116 by 36, with the tail's tip at (58, 46).
    const tail = [width / 2 - 7, height, width / 2 + 7, height, width / 2, height + TAIL];
    this.bubble.draw((shape) => shape.clear().rect(0, 0, width, height, PAPER, 10).path(tail, PAPER));
    this.anchorOffsetX = width / 2;
    this.anchorOffsetY = height + TAIL;
  }
}
