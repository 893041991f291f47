import { isShown } from '../display/isShown';
import { Events, type GameEvent } from '../events/GameEvent';
import { host, type TextInputField } from '../host/Host';
import { TouchEvents } from '../input/TouchEvent';
import { Component } from './Component';
import { PlainSkin, wearPlainSkin } from './controls/PlainSkin';
import { Label } from './Label';
import { defineProperties, describeProperties, registerComponent } from './properties';

/**
 * A text field with one or more lines. While it has the focus, the player writes into a real input field of the host. On a page, that field
 * covers this control; on a mini-game host, it is a part of the keyboard.
 *
 * ```ts
 * input.prompt = 'Your name';
 * input.maxChars = 12;
 * input.addEventListener(Events.CHANGE, () => (input.text = input.text.replace(/\D/g, '')));
 * ```
 *
 * Sends `FOCUS_IN`, `CHANGE` for each edit by the player, `ENTER` and `FOCUS_OUT`. Setting the text by code sends no event. Skin parts,
 * both labels: `textDisplay`, `promptDisplay`.
 */
export class TextInput extends Component {
  /** The text that is shown while the field is empty. */
  declare prompt: string;
  /** The greatest number of characters; 0 for no limit. */
  declare maxChars: number;
  declare displayAsPassword: boolean;
  declare multiline: boolean;
  /** The kind of keyboard that a phone shows. */
  declare keyboard: 'text' | 'tel';
  /** Whether a phone must not correct what is typed. Names of accounts and codes need this. */
  declare verbatim: boolean;
  declare textAlign: Label['textAlign'];
  declare verticalAlign: Label['verticalAlign'];

  private content = '';
  private field?: TextInputField;

  constructor() {
    super();
    this.touchChildren = false;
  }

  get text(): string {
    return this.content;
  }
  set text(value: string) {
    const text = value === undefined || value === null ? '' : String(value);
    // Setting the same text again doesn't touch the field, because it may contain a word that is still being composed.
    if (this.content === text) return;
    this.content = text;
    if (this.field && this.field.text !== text) this.field.text = text;
    this.invalidateProperties();
  }

  get hasFocus(): boolean {
    return this.field !== undefined;
  }

  /** Opens the host's input field. Phones show their keyboard only if this is called from a touch. */
  focus(): void {
    if (this.field || !this.stage) return;
    // Listeners may still change how the field looks.
    this.emit(Events.FOCUS_IN);
    const display = this.parts.textDisplay;
    const look = display instanceof Label ? display : undefined;
    this.field = host.textInput.open({
      text: this.content,
      prompt: this.prompt,
      password: this.displayAsPassword,
      multiline: this.multiline,
      maxChars: this.maxChars,
      size: (look?.size ?? 20) * Math.sqrt(Math.abs(this.worldMatrix.determinant)),
      color: look?.textColor ?? 0,
      align: this.textAlign,
      keyboard: this.keyboard,
      verbatim: this.verbatim,
      onInput: (text) => this.onInput(text),
      onEnter: () => this.emit(Events.ENTER),
      onBlur: () => this.blur(),
    });
    this.addEventListener(Events.ENTER_FRAME, this.follow, this);
    this.stage.addEventListener(TouchEvents.BEGIN, this.onStageTouch, this, true);
    this.follow();
    this.invalidateProperties();
  }

  blur(): void {
    const field = this.field;
    if (!field) return;
    this.field = undefined;
    this.removeEventListener(Events.ENTER_FRAME, this.follow, this);
    this.stage?.removeEventListener(TouchEvents.BEGIN, this.onStageTouch, this, true);
    // Many phones compose each word until a blank follows it, so the last word has not been reported yet.
    this.onInput(field.text);
    field.close();
    this.invalidateProperties();
    this.emit(Events.FOCUS_OUT);
  }

  private onInput(typed: string): void {
    const text = withinLimit(typed, this.maxChars);
    if (this.field && text !== typed) this.field.text = text;
    if (text === this.content) return;
    this.text = text;
    this.emit(Events.CHANGE);
  }

  private onStageTouch(event: GameEvent): void {
    if (event.target !== this) this.blur();
  }

  /**
   * Keeps the host's field over this control. While something else covers the control, the field has no size, but the player can type on:
   * what has come by itself may go again, and a phone's keyboard would not come back.
   */
  private follow(): void {
    if (!this.enabled || !isShown(this)) {
      this.blur();
      return;
    }
    const middle = this.localToGlobal(this.width / 2, this.height / 2);
    const isCovered = this.stage?.hitTest(middle.x, middle.y) !== this;
    const display = this.parts.textDisplay;
    const area = display instanceof Label && display.hasFixedWidth && display.hasFixedHeight ? display : this;
    const start = area.localToGlobal(0, 0);
    const end = isCovered ? start : area.localToGlobal(area.width, area.height);
    this.field?.place(start.x, start.y, end.x - start.x, end.y - start.y);
  }

  protected override notify(event: GameEvent, capture: boolean): void {
    if (!capture && event.type === TouchEvents.TAP && this.enabled) this.focus();
    super.notify(event, capture);
  }

  protected override partAdded(name: string, instance: unknown): void {
    super.partAdded(name, instance);
    this.invalidateProperties();
  }

  protected override commitProperties(): void {
    super.commitProperties();
    const { textDisplay, promptDisplay } = this.parts;
    const { textAlign, verticalAlign } = this;
    const text = this.displayAsPassword ? '•'.repeat(this.content.length) : this.content;
    const shown = !this.field?.coversControl;
    // Letters that get smaller while he types would look like a mistake.
    if (textDisplay instanceof Label)
      Object.assign(textDisplay, { text, textAlign, verticalAlign, wordWrap: this.multiline, keepsSize: true, visible: shown });
    const prompts = shown && !this.content;
    if (promptDisplay instanceof Label) Object.assign(promptDisplay, { text: this.prompt, textAlign, verticalAlign, visible: prompts });
  }

  /** Shows as much of a long text as there is room for. The host's field can scroll instead. */
  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    const display = this.parts.textDisplay;
    if (!(display instanceof Label)) return;
    const { size, lineSpacing } = display;
    const room = display.hasFixedHeight ? display.height : height;
    display.maxLines = this.multiline ? Math.max(1, Math.floor((room + lineSpacing) / (size + lineSpacing))) : 1;
  }

  protected override addedToStage(): void {
    super.addedToStage();
    wearPlainSkin(this, PlainInputSkin);
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    this.blur();
  }
}

/** Cuts a text at the greatest length, without leaving half a character at its end. */
function withinLimit(text: string, maxChars: number): string {
  return maxChars > 0 && text.length > maxChars ? text.slice(0, maxChars).replace(/[\ud800-\udbff]$/, '') : text;
}

class PlainInputSkin extends PlainSkin {
  constructor() {
    super();
    this.minWidth = 200;
    this.minHeight = 44;
    const inside = { left: 10, right: 10, top: 6, bottom: 6, horizontalCenter: Number.NaN, verticalCenter: Number.NaN };
    this.rect('back', { left: 0, right: 0, top: 0, bottom: 0, fillColor: 0xffffff, strokeColor: 0x808080, strokeWeight: 1 });
    this.label('promptDisplay', { ...inside, textColor: 0x999999 });
    this.label('textDisplay', { ...inside, textColor: 0x222222 });
  }
}

defineProperties(TextInput, (input) => input.invalidateProperties(), {
  prompt: '',
  maxChars: 0,
  displayAsPassword: false,
  multiline: false,
  keyboard: 'text',
  verbatim: false,
  textAlign: 'left',
  verticalAlign: 'middle',
});
describeProperties(TextInput, { text: 'string' });
registerComponent('TextInput', TextInput);
