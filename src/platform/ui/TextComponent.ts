import type { TextDisplay } from '../text/TextRun';
import { defineProperties } from './properties';
import { UIComponent } from './UIComponent';

/** The size of a text, and whether lines had to break because of the limited width. */
export interface TextSize {
  readonly width: number;
  readonly height: number;
  readonly wrapped?: boolean;
}

/**
 * The base of components that show a text. The component is as large as its text, unless something else sets a size. The size can be read
 * as soon as the text is set, before any layout.
 */
export abstract class TextComponent extends UIComponent implements TextDisplay {
  declare textAlign: 'left' | 'center' | 'right';
  declare verticalAlign: 'top' | 'middle' | 'bottom';
  /** The pixels between two lines. */
  declare lineSpacing: number;

  private content = '';
  /** The width that the parent's layout has set. NaN if the text decides the width. */
  private room = Number.NaN;
  private arranged?: { size: TextSize; limit: number };
  private laidOut = false;

  get text(): string {
    return this.content;
  }
  set text(value: string) {
    // Bindings and data also pass numbers.
    const text = value === undefined || value === null ? '' : String(value);
    if (this.content === text) return;
    this.content = text;
    this.textChanged();
  }

  /** Arranges the text in lines that are no wider than `limit`. */
  protected abstract arrange(limit: number): TextSize;

  /** Shows the arranged text with its top left corner at this point. */
  protected abstract show(x: number, y: number): void;

  /** Updates the component after a change of its text or look. */
  textChanged(): void {
    const wasCramped = this.arranged?.size.wrapped && !Number.isNaN(this.room);
    this.arranged = undefined;
    this.laidOut = false;
    // If the parent's size depends on this text, it must first learn how much room the new text needs.
    this.room = Number.NaN;
    this.invalidateSize();
    this.invalidateDisplayList();
    // The text was broken because the parent limited its width. The parent must lay it out again, even if the needed size has not changed.
    if (wasCramped) this.invalidateParentLayout();
  }

  /** The greatest width of a line. */
  private get limit(): number {
    if (!Number.isNaN(this.explicitWidth)) return this.explicitWidth;
    return Number.isNaN(this.room) ? this.maxWidth : this.room;
  }

  /** Whether the parent's width decides this component's. */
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

  /** The size of the text itself, which may differ from that of the component. */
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

  /** Sets the size in the parent's layout. If the width is less than the text needs, its lines break, and it becomes higher. */
  override setLayoutSize(width: number, height: number): void {
    super.setLayoutSize(width, height);
    const room = Number.isNaN(width) ? Number.NaN : super.width;
    if (Object.is(room, this.room)) return;
    const before = this.arranged;
    this.room = room;
    if (this.textSize !== before?.size) this.invalidateSize();
  }

  /** Also called when a limit of the component's size has changed, which may change the line breaks. */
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
    // Letters are sharp only at whole pixels.
    this.show(Math.round(x), Math.round(y));
  }
}

defineProperties(TextComponent, (t) => t.textChanged(), { textAlign: 'left', verticalAlign: 'top', lineSpacing: 0 }, { text: 'string' });
