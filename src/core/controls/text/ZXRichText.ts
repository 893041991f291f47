import type { TextRun } from '#platform/text/TextRun';
import { registerComponent } from '#platform/ui/properties';
import { defineRichProperties, RichTextBase } from './RichTextBase';
import { PICTURE_HEIGHT, PICTURE_WIDTH, ZXBitmap } from './ZXBitmap';
import type { ZXTextField } from './ZXTextField';

/** A number between two "#". The second "#" can also begin the next code. */
const CODE = /#(\d+)(?=#)/g;
/** Pixels around a picture, half of them on each side. */
const GAP = 4;

/**
 * A text with pictures and line breaks, wrapped at `maxWidth`.
 *
 * ```ts
 * rich.text = 'Well done <font color=0xff0000>Ann</font>#12#'; // with the face emoji_12_png
 * ```
 *
 * Codes: `#0#` ends a line, `#1#` to `#1000#` are faces, `#10000#` to `#20000#` the icons of items 0 to 10000.
 */
export class ZXRichText extends RichTextBase {
  declare imgScaleX: number;
  declare imgScaleY: number;

  /** The line of each piece. */
  private readonly lineOf: number[] = [];
  private line = 0;

  override get text(): string {
    return super.text;
  }
  override set text(value: string) {
    this.setText(value);
    this.UpdateHeight();
  }

  /** Always empty. Unlike in labels, the styles are in the text itself. */
  get textFlow(): string {
    return '';
  }

  override Clear(): void {
    super.Clear();
    this.lineOf.length = this.line = 0;
  }

  protected layRun({ text, style }: TextRun): void {
    let done = 0;
    for (const { 0: code, 1: digits, index } of text.matchAll(CODE)) {
      this.layText(text.slice(done, index), style);
      if (Number(digits) === 0) this.newLine();
      else this.placePicture(digits);
      done = index + code.length + 1;
    }
    this.layText(text.slice(done), style);
  }

  protected override newLine(): void {
    super.newLine();
    this.line++;
  }

  override NewTextFiled(run: TextRun): ZXTextField {
    this.lineOf.push(this.line);
    return super.NewTextFiled(run);
  }

  private placePicture(code: string): void {
    const placed = this.pieces.length;
    const gap = placed > 1 && this.pieces[placed - 1] instanceof ZXBitmap ? 0 : GAP;
    const picture = this.NewBitmap(code);
    if (this.penX + picture.realW + gap > this.maxWidth) {
      this.reach(this.penX);
      this.newLine();
    }
    this.lineOf.push(this.line);
    picture.x = this.penX + Math.floor(gap / 2) + Math.floor(picture.realW / 2);
    picture.y = this.penY + Math.floor(this.size / 2);
    this.penX += picture.realW + gap;
    this.reach(this.penX);
  }

  NewBitmap(code: string): ZXBitmap {
    const picture = this.newPicture(this.GetName(code), PICTURE_WIDTH / 2, this.imgScaleX, this.imgScaleY);
    picture.width = PICTURE_WIDTH;
    picture.height = PICTURE_HEIGHT;
    return picture;
  }

  /** The key of a code's picture. */
  GetName(code: string): string {
    const n = Number(code);
    if (n >= 10000 && n <= 20000) return `item_${n - 10000}_png`;
    return n >= 1 && n <= 1000 ? `emoji_${code}_png` : 'emoji_1_png';
  }

  /** Aligns all pieces at the bottom of their lines. All lines are as high as the highest piece. */
  UpdateHeight(): void {
    const heights = this.pieces.map((piece) => piece.height * piece.scaleY * (piece instanceof ZXBitmap ? this.imgScaleY : 1));
    const lineHeight = Math.max(0, ...heights);
    this.pieces.forEach((piece, i) => {
      const bottom = this.lineOf[i] * (lineHeight + this.lineSpacing) + lineHeight;
      piece.y = bottom - piece.height * piece.scaleY + piece.anchorOffsetY;
    });
    this.height = this.pieces.length ? (this.line + 1) * (lineHeight + this.lineSpacing) - this.lineSpacing : 0;
  }
}

const asIs = { type: 'number', initial: 1, keep: (value: unknown) => value } as const;

defineRichProperties(ZXRichText, { imgScaleX: asIs, imgScaleY: asIs });
registerComponent('ZXRichText', ZXRichText);
