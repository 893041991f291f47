import { log } from '#core/host/log';
import { page } from '#core/host/page';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Events, type GameEvent } from '#platform/events/GameEvent';
import { hostFamily, textWidth } from '#platform/text/fonts';
import { parseMarkup } from '#platform/text/markup';
import type { TextDisplay, TextRun, TextStyle } from '#platform/text/TextRun';
import { Component } from '#platform/ui/Component';
import { type AnyClass, describeProperties, type SkinType } from '#platform/ui/properties';
import { GetAssetData } from './GetAssetData';
import { PICTURE_HEIGHT, ZXBitmap } from './ZXBitmap';
import { ZXTextField } from './ZXTextField';

/** The code for a line break in a text. */
const LINE_BREAK = '#0#';
/** The units that line breaks do not split. Long words are cut, so that they fit into every line. */
const WORD = /\S{1,14}\s?|\s/gu;
/** The scale of pictures for each pixel of the font size. */
const PICTURE_SCALE = 0.039;

const number = (value: unknown) => Number(value) || 0;

/** The rules for the values of properties. Every change rebuilds the content. */
const rules: Record<string, { type: SkinType; initial: unknown; keep: (value: unknown) => unknown }> = {
  size: { type: 'number', initial: 20, keep: (value) => Number(value) || 20 },
  fontFamily: { type: 'string', initial: '', keep: (value) => value || page.ZX_FONT },
  lineSpacing: { type: 'number', initial: 0, keep: number },
  textColor: { type: 'number', initial: 0, keep: number },
  stroke: { type: 'number', initial: 0, keep: number },
  strokeColor: { type: 'number', initial: 0, keep: number },
  groundColor: { type: 'number', initial: -1, keep: number },
};

/** A text of many small pieces, some of which are pictures. Subclasses divide a run into pieces. */
export abstract class RichTextBase extends Component implements TextDisplay {
  declare size: number;
  declare fontFamily: string;
  declare lineSpacing: number;
  declare textColor: number;
  declare stroke: number;
  declare strokeColor: number;
  /** The colour behind the text, as for a `Label`. */
  declare groundColor: number;

  protected readonly pieces: DisplayObject[] = [];
  /** The position of the next piece, and the width of the widest line. */
  protected penX = 0;
  protected penY = 0;
  protected widest = 0;

  private content = '';
  private outdated = false;

  get text(): string {
    return this.content;
  }
  set text(value: string) {
    this.setText(value);
  }

  /** Sets the text. Returns whether it has changed. */
  protected setText(value: string): boolean {
    const text = String(value ?? '').replace(/[\r\n]/g, LINE_BREAK);
    if (text === this.content) return false;
    this.content = text;
    this.outdated = true;
    this.commitProperties();
    return true;
  }

  /** Lets the next commit rebuild the content. */
  TryUpdCon(): void {
    this.outdated = true;
    this.invalidateProperties();
  }

  protected override commitProperties(): void {
    super.commitProperties();
    this.UpdContent();
  }

  UpdContent(): void {
    if (!this.outdated) return;
    this.outdated = false;
    this.Clear();
    this.penX = this.penY = this.widest = 0;
    if (this.content) for (const run of this.parse()) this.layRun(run);
    this.width = this.widest;
    this.height = this.content ? this.penY + this.size : 0;
    for (const piece of this.pieces) this.addChild(piece);
  }

  private parse(): TextRun[] {
    try {
      return parseMarkup(this.content).map(({ text, style }) => ({ text: text.replaceAll('\n', LINE_BREAK), style }));
    } catch {
      log.SendError('ZXRichText parse Text crash');
      return [];
    }
  }

  protected abstract layRun(run: TextRun): void;

  Clear(): void {
    for (const piece of this.pieces) {
      piece.removeEventListener(Events.LINK, this.OnLink, this);
      piece.parent?.removeChild(piece);
    }
    this.pieces.length = 0;
  }

  OnLink(event: GameEvent): void {
    this.emit(Events.LINK, event.data);
  }

  // ---- laying out

  protected newLine(): void {
    this.penX = 0;
    this.penY += this.size + this.lineSpacing;
  }

  protected reach(x: number): void {
    this.widest = Math.max(this.widest, x);
  }

  /** Lays out a part of a run, with a piece for each line. */
  protected layText(text: string, style?: TextStyle): void {
    let limit = this.maxWidth - this.penX;
    let width = 0;
    let line = '';
    for (const unit of page.ZX_WORD_WRAP ? (text.match(WORD) ?? []) : text) {
      const unitWidth = this.measureTextWidth(unit, style);
      if (width + unitWidth >= limit) {
        const piece = this.placeText(line, style);
        this.reach(this.maxWidth - limit + piece.width);
        this.newLine();
        limit = page.ZX_WORD_WRAP ? this.maxWidth : this.widest;
        width = 0;
        line = '';
      }
      width += unitWidth;
      line += unit;
    }
    if (!line) return;
    this.penX += this.placeText(line, style).width;
    this.reach(this.penX);
  }

  private placeText(text: string, style?: TextStyle): ZXTextField {
    const piece = this.NewTextFiled({ text, style });
    piece.x = this.penX;
    piece.y = this.penY;
    return piece;
  }

  measureTextWidth(text: string, style: TextStyle = {}): number {
    const { size = this.size, fontFamily = this.fontFamily, bold = false, italic = false } = style;
    return textWidth(text, { family: hostFamily(fontFamily), size, bold, italic });
  }

  // ---- making pieces

  NewTextFiled(run: TextRun): ZXTextField {
    const piece = new ZXTextField();
    const { textColor, fontFamily, size, stroke, strokeColor, groundColor } = this;
    Object.assign(piece, { textColor, fontFamily, size, stroke, strokeColor, groundColor });
    piece.textFlow = [run];
    if (run.style?.link !== undefined) piece.addEventListener(Events.LINK, this.OnLink, this);
    this.pieces.push(piece);
    return piece;
  }

  protected newPicture(key: string, anchorX: number, scaleX = 1, scaleY = 1): ZXBitmap {
    const piece = new ZXBitmap();
    piece.name = key;
    piece.scaleX = PICTURE_SCALE * this.size * scaleX;
    piece.scaleY = PICTURE_SCALE * this.size * scaleY;
    piece.anchorOffsetX = anchorX;
    piece.anchorOffsetY = PICTURE_HEIGHT * 0.58;
    GetAssetData(key, piece.OnTextureLoad, piece);
    this.pieces.push(piece);
    return piece;
  }
}

/** Adds properties to a rich text class. Writing them rebuilds the content. */
export function defineRichProperties(cls: AnyClass<RichTextBase>, properties: typeof rules): void {
  for (const [name, { initial, keep }] of Object.entries(properties)) {
    const field = Symbol(name);
    Object.defineProperty(cls.prototype, field, { value: initial, writable: true });
    Object.defineProperty(cls.prototype, name, {
      get(this: Record<symbol, unknown>) {
        return this[field];
      },
      set(this: RichTextBase & Record<symbol, unknown>, value: unknown) {
        this[field] = keep(value);
        this.TryUpdCon();
      },
      configurable: true,
    });
  }
  describeProperties(cls, Object.fromEntries(Object.entries(properties).map(([name, { type }]) => [name, type])));
}

defineRichProperties(RichTextBase, rules);
describeProperties(RichTextBase, { text: 'string' });
