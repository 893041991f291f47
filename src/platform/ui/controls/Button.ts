import type { Texture } from '../../display/Texture';
import type { GameEvent } from '../../events/GameEvent';
import { TouchEvents, touchEventTypes } from '../../input/TouchEvent';
import { isTextDisplay } from '../../text/TextRun';
import { Component } from '../Component';
import { Image } from '../Image';
import { describeProperties, registerComponent } from '../properties';
import { State } from '../skin/State';
import { inState, PlainSkin, wearPlainSkin } from './PlainSkin';

/**
 * A button that the player can tap.
 *
 * ```ts
 * const button = new Button();
 * button.label = 'Fight';
 * button.addEventListener(TouchEvents.TAP, this.onFight, this);
 * ```
 *
 * Skin parts: `labelDisplay` and `iconDisplay`. States: "up", "down", "disabled".
 */
export class Button extends Component {
  private caption?: string;
  private picture?: string | Texture;
  private held = false;

  constructor() {
    super();
    // Touches of the button's parts count as touches of the button itself.
    this.touchChildren = false;
  }

  /** The text. If it was never set, it is that of the skin. A text that was set also stays with another skin. */
  get label(): string {
    const display = this.parts.labelDisplay;
    return this.caption ?? (isTextDisplay(display) ? display.text : '');
  }
  set label(text: string) {
    this.caption = text;
    this.fill('labelDisplay', this.builtPart('labelDisplay'));
  }

  get icon(): string | Texture | undefined {
    const display = this.parts.iconDisplay;
    return this.picture ?? (display instanceof Image ? display.source : undefined);
  }
  set icon(source: string | Texture | undefined) {
    this.picture = source ?? '';
    this.fill('iconDisplay', this.builtPart('iconDisplay'));
  }

  protected override partAdded(name: string, instance: unknown): void {
    super.partAdded(name, instance);
    this.fill(name, instance);
  }

  private fill(name: string, display: unknown): void {
    if (name === 'labelDisplay' && this.caption !== undefined && isTextDisplay(display)) display.text = this.caption;
    if (name === 'iconDisplay' && this.picture !== undefined && display instanceof Image) display.source = this.picture;
  }

  private hold(held: boolean): void {
    if (this.held === held) return;
    this.held = held;
    this.invalidateState();
  }

  protected override notify(event: GameEvent, capture: boolean): void {
    if (!capture && touchEventTypes.has(event.type)) {
      if (event.type !== TouchEvents.MOVE) this.hold(event.type === TouchEvents.BEGIN && this.enabled);
      if (event.type === TouchEvents.TAP && this.enabled) this.tapped();
    }
    super.notify(event, capture);
  }

  /** Hook: the player has tapped the button. Listeners are called after this. */
  protected tapped(): void {}

  protected override currentStateName(): string {
    return super.currentStateName() || (this.held ? 'down' : 'up');
  }

  protected override addedToStage(): void {
    super.addedToStage();
    this.wearPlainSkin();
  }

  protected wearPlainSkin(): void {
    wearPlainSkin(this, PlainButtonSkin);
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    this.hold(false);
  }
}

class PlainButtonSkin extends PlainSkin {
  constructor() {
    super();
    this.minWidth = 100;
    this.minHeight = 50;
    this.rect('back', { left: 0, right: 0, top: 0, bottom: 0, fillColor: 0x3a6ea5, ellipseWidth: 16, ellipseHeight: 16 });
    this.part('iconDisplay', new Image(), { horizontalCenter: 0, verticalCenter: 0 });
    this.label('labelDisplay', { left: 16, right: 16, textAlign: 'center' });
    this.states = [
      new State('up'),
      new State('down', [inState('back', 'fillColor', 0x2b527b)]),
      new State('selected', [inState('back', 'fillColor', 0xc98a2b)]),
      new State('disabled', [inState('back', 'fillColor', 0x808080)]),
    ];
  }
}

describeProperties(Button, { label: 'string', icon: 'any' });
registerComponent('Button', Button);
