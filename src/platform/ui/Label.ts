import { TextDrawing } from '../display/TextDrawing';
import { Events, type GameEvent } from '../events/GameEvent';
import { TouchEvents, TouchPoint } from '../input/TouchEvent';
import { onReset } from '../reset';
import { layoutText, type TextLayout } from '../text/layoutText';
import type { TextRun, TextStyle } from '../text/TextRun';
import { defineProperties, describeProperties, registerComponent } from './properties';
import { TextComponent, type TextSize } from './TextComponent';

/**
 * Text of one look, or of several.
 *
 * ```ts
 * label.text = 'Level 12';
 * label.textFlow = parseMarkup('Level <font color=0x4EFE00>12</font>');
 * label.addEventListener(Events.LINK, (e) => openTip(e.data)); // for runs with a link
 * ```
 *
 * Lines end at line breaks, and where the width that was set, or `maxWidth`, is full.
 */
export class Label extends TextComponent {
  /** The initial `wordWrap` of new labels. */
  static wrapsWords = false;

  declare fontFamily: string;
  declare size: number;
  declare textColor: number;
  /** The width of the outline; 0 for none. */
  declare stroke: number;
  /** A colour below 0 draws no outline. */
  declare strokeColor: number;
  /** The colour of the background, or below 0 if it is unknown. Letters that would be hard to read on it are drawn darker or lighter. */
  declare groundColor: number;
  declare bold: boolean;
  declare italic: boolean;
  declare underline: boolean;
  /** Whether lines only break between words. Otherwise they break wherever they are full. */
  declare wordWrap: boolean;
  /** The greatest number of lines; 0 for no limit. A text that needs more gets smaller letters, and if these are too many, it ends with "…". */
  declare maxLines: number;
  /** Whether the letters keep their size even then. */
  declare keepsSize: boolean;

  private runs?: readonly TextRun[];
  private layout: TextLayout = NOTHING;

  constructor() {
    super();
    if (Label.wrapsWords) this.wordWrap = true;
  }

  /** The text without its styles. Setting it removes the runs. */
  override get text(): string {
    return super.text;
  }
  override set text(value: string) {
    const hadRuns = this.runs !== undefined;
    this.runs = undefined;
    super.text = value;
    if (hadRuns) this.textChanged();
  }

  /** The parts of the text with their own styles. Whatever a run doesn't set is as in the label. */
  get textFlow(): readonly TextRun[] {
    return this.runs ?? (this.text ? [{ text: this.text }] : []);
  }
  set textFlow(runs: readonly TextRun[]) {
    super.text = runs.map((run) => run.text).join('');
    this.runs = runs;
    this.textChanged();
  }

  private get style(): TextStyle {
    const { fontFamily, size, textColor, stroke, strokeColor, groundColor, bold, italic, underline } = this;
    return { fontFamily, size, textColor, stroke, strokeColor, groundColor, bold, italic, underline };
  }

  protected arrange(maxWidth: number): TextSize {
    const { style, wordWrap, maxLines, keepsSize, lineSpacing, textAlign: align } = this;
    this.layout = layoutText(this.textFlow, { style, maxWidth, wordWrap, maxLines, keepsSize, lineSpacing, align });
    return this.layout;
  }

  protected show(x: number, y: number): void {
    const { spans, width, height } = this.layout;
    const old = this.drawing;
    const next = spans.length ? new TextDrawing(spans, width, height, x, y) : undefined;
    const same = old instanceof TextDrawing && next && old.key === next.key && old.x === x && old.y === y;
    if (!same && old !== next) this.drawing = next;
  }

  /** A label that listens for links takes touches. */
  protected override get touchDefault(): boolean {
    return super.touchDefault || this.hasEventListener(Events.LINK);
  }

  protected override notify(event: GameEvent, capture: boolean): void {
    super.notify(event, capture);
    if (capture || event.type !== TouchEvents.TAP || !(event instanceof TouchPoint)) return;
    const target = this.linkAt(event.localX, event.localY);
    if (target !== undefined) this.emit(Events.LINK, target);
  }

  private linkAt(x: number, y: number): string | undefined {
    if (!(this.drawing instanceof TextDrawing)) return undefined;
    const left = x - this.drawing.x;
    const top = y - this.drawing.y;
    return this.layout.links.find((l) => left >= l.x && left < l.x + l.width && top >= l.y && top < l.y + l.height)?.target;
  }
}

const NOTHING: TextLayout = { spans: [], links: [], width: 0, height: 0, wrapped: false };

defineProperties(Label, (label) => label.textChanged(), {
  fontFamily: '',
  size: 20,
  textColor: 0xffffff,
  stroke: 0,
  strokeColor: 0,
  groundColor: -1,
  bold: false,
  italic: false,
  underline: false,
  wordWrap: false,
  maxLines: 0,
  keepsSize: false,
});
describeProperties(Label, { textFlow: 'any' });
registerComponent('Label', Label);

onReset(() => {
  Label.wrapsWords = false;
});
