import type { TextRun } from '#platform/text/TextRun';
import { registerComponent } from '#platform/ui/properties';
import { defineRichProperties, RichTextBase } from './RichTextBase';
import type { ZXBitmap } from './ZXBitmap';

interface Segment {
  text: string;
  /** The position after the "#" that ends the segment. */
  end: number;
  isPicture: boolean;
}

/**
 * A text with a picture over every occurrence of a word.
 *
 * ```ts
 * rich.emWord = 'fire';
 * rich.text = '#flame_png#Friendly fire, fire at will';
 * ```
 */
export class ZXRichTextPic extends RichTextBase {
  /** The word under the pictures. Without a word there are no pictures. */
  declare emWord: string;

  protected layRun({ text, style }: TextRun): void {
    const segments = segmentsOf(text);
    const words = segments.find((segment) => !segment.isPicture);
    const anchors = words ? this.anchorsIn(words.text) : [0];
    let done = 0;
    for (const { text: key, end } of segments.filter((segment) => segment.isPicture)) {
      for (const anchor of anchors) {
        const picture = this.NewBitmapImg(key, 0);
        picture.x = anchor - (this.penX + Math.floor(picture.realW / 2));
        picture.y = this.penY + Math.floor(this.size / 2);
        this.penX = this.widest = 0;
      }
      done = end;
    }
    text
      .slice(done)
      .split(/#0+#/)
      .forEach((line, i) => {
        if (i > 0) this.newLine();
        this.layText(line, style);
      });
  }

  /** For each occurrence of the word, the position after its second character. */
  private anchorsIn(text: string): number[] {
    const anchors: number[] = [];
    for (let at = this.emWord ? text.indexOf(this.emWord) : -1; at >= 0; at = text.indexOf(this.emWord, at + 1))
      anchors.push(this.measureTextWidth(text.slice(0, at + 2)));
    return anchors;
  }

  NewBitmapImg(key: string, offset: number): ZXBitmap {
    return this.newPicture(key, -offset);
  }
}

/** The segments between the "#". Some are names of pictures, the others are text. */
function segmentsOf(text: string): Segment[] {
  const segments: Segment[] = [];
  let start = 0;
  for (const part of text.split('#')) {
    const end = start + part.length + 1;
    if (part) segments.push({ text: part, end, isPicture: part.indexOf('_png') > 0 });
    start = end;
  }
  return segments;
}

defineRichProperties(ZXRichTextPic, {
  emWord: { type: 'string', initial: '', keep: (value) => String(value ?? '') },
});
registerComponent('ZXRichTextPic', ZXRichTextPic);
