import type { TextDisplay } from '../text/TextRun';
import { defineProperties } from './properties';
import { UIComponent } from './UIComponent';

/** What a text takes up, and whether it had to be broken for lack of room. */
export interface TextSize {
  readonly width: number;
  readonly height: number;
  readonly wrapped?: boolean;
}

/**
 * The base of what shows a text: as large as its text, unless something gives it a size. The size can be read as soon as
 * the text is set, before any layout.
 */
export abstract class TextComponent extends UIComponent implements TextDisplay {
  declare textAlign: 'left' | 'center' | 'right';
  declare verticalAlign: 'top' | 'middle' | 'bottom';
  /** Pixels between lines. */
  declare lineSpacing: number;

  private content = '';
  /** The width that the parent's layout gave it; NaN when it left the width to the text. */
  private room = Number.NaN;
  private arranged?: { size: TextSize; limit: number };
  private laidOut = false;

  get text(): string {
    return this.content;
  }
  set text(value: string) {
    // Bindings and data hand numbers over as well.
    const text = value === undefined || value === null ? '' : String(value);
    if (this.content === text) return;
    this.content = text;
    this.textChanged();
  }

  /** Lays the text out in lines no wider than `limit`. */
  protected abstract arrange(limit: number): TextSize;

  /** Shows what was arranged last, with its top left corner at this point. */
  protected abstract show(x: number, y: number): void;

  /** To be called when the text or its look has changed. */
  textChanged(): void {
    const wasCramped = this.arranged?.size.wrapped && !Number.isNaN(this.room);
    this.arranged = undefined;
    this.laidOut = false;
    // A parent that is as large as this text must first hear how much room the new one would like.
    this.room = Number.NaN;
    this.invalidateSize();
    this.invalidateDisplayList();
    // Only the parent can give the room back, and it may find nothing new in what the text would like.
    if (wasCramped) this.invalidateParentLayout();
  }

  /** Where lines must end. */
  private get limit(): number {
    if (!Number.isNaN(this.explicitWidth)) return this.explicitWidth;
    return Number.isNaN(this.room) ? this.maxWidth : this.room;
  }

  /** Whether its width follows that of the parent. */
  get hasFixedWidth(): boolean {
    return !Number.isNaN(this.percentWidth) || !(Number.isNaN(this.left) || Number.isNaN(this.right));
  }

  get hasFixedHeight(): boolean {
    return !Number.isNaN(this.percentHeight) || !(Number.isNaN(this.top) || Number.isNaN(this.bottom));
  }

  private get textSize(): TextSize {
    const { limit, arranged } = this;
    const stillRight = arranged && (arranged.limit === limit || (!arranged.size.wrapped && arranged.size.width <= limit));
    if (stillRight) return arranged.size;
    this.laidOut = false;
    this.arranged = { size: this.arrange(limit), limit };
    return this.arranged.size;
  }

  /** Size of the text itself, whatever room it stands in. */
  get textWidth(): number {
    return Math.ceil(this.textSize.width);
  }

  get textHeight(): number {
    return Math.ceil(this.textSize.height);
  }

  override get width(): number {
    if (this.laidOut || this.hasFixedWidth || !Number.isNaN(this.explicitWidth)) return super.width;
    return Math.min(Math.max(this.textWidth, this.minWidth), this.maxWidth);
  }
  override set width(value: number) {
    super.width = value;
  }

  override get height(): number {
    if (this.laidOut || this.hasFixedHeight || !Number.isNaN(this.explicitHeight)) return super.height;
    return Math.min(Math.max(this.textHeight, this.minHeight), this.maxHeight);
  }
  override set height(value: number) {
    super.height = value;
  }

  /** A layout that gives less room than the text would like makes it break its lines, and take up more height. */
  override setLayoutSize(width: number, height: number): void {
    super.setLayoutSize(width, height);
    const room = Number.isNaN(width) ? Number.NaN : super.width;
    if (Object.is(room, this.room)) return;
    const before = this.arranged;
    this.room = room;
    if (this.textSize !== before?.size) this.invalidateSize();
  }

  /** Called when a limit of its size was set, among others. */
  override invalidateParentLayout(): void {
    super.invalidateParentLayout();
    const before = this.arranged;
    if (before && this.textSize !== before.size) this.invalidateSize();
  }

  protected override measure(): void {
    this.measuredWidth = this.textWidth;
    this.measuredHeight = this.textHeight;
  }

  protected override updateDisplayList(width: number, height: number): void {
    const { width: w, height: h } = this.textSize;
    const x = this.textAlign === 'left' ? 0 : (width - w) / (this.textAlign === 'right' ? 1 : 2);
    const y = this.verticalAlign === 'top' ? 0 : (height - h) / (this.verticalAlign === 'bottom' ? 1 : 2);
    this.laidOut = true;
    // Letters on whole pixels stay sharp.
    this.show(Math.round(x), Math.round(y));
  }
}

defineProperties(TextComponent, (t) => t.textChanged(), { textAlign: 'left', verticalAlign: 'top', lineSpacing: 0 }, { text: 'string' });
