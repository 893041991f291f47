import type { TextSpan } from '../display/TextDrawing';
import type { TextFace } from '../host/Host';
import { readableOn } from './contrast';
import { hostFamily, textWidth } from './fonts';
import { splitWords } from './splitWords';
import type { TextRun, TextStyle } from './TextRun';

export type TextAlign = 'left' | 'center' | 'right';

export interface TextSettings {
  /** The look of the text where the runs set nothing else. */
  style: TextStyle;
  /** The greatest width of a line. */
  maxWidth: number;
  /** Whether lines only break between words. Otherwise they break wherever they are full. */
  wordWrap: boolean;
  /** The greatest number of lines, if there is one. A text that needs more gets smaller letters. If even these are too many, it ends with "…". */
  maxLines?: number;
  /** Whether letters keep their size. A player who types must see what he gets. */
  keepsSize?: boolean;
  lineSpacing: number;
  align: TextAlign;
}

/** An area of the text that the player can tap. */
export interface LinkArea {
  target: string;
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A text that is arranged in lines. Positions are relative to the text's own box. */
export interface TextLayout {
  spans: TextSpan[];
  links: LinkArea[];
  width: number;
  height: number;
  /** Whether a line had to break because of the limited width. */
  wrapped: boolean;
}

/** The part of the letters' height that is above the baseline. */
const ASCENT = 0.85;
const MORE = '…';
/** The scales of the letters in a text that is too long. Smaller ones could not be read on a phone. */
const SMALLER = [0.9, 0.8];
/** Longer texts are measured piece by piece, until the line is full. */
const SHORT_TEXT = 60;
/** Layouts calculate with scales, and a text that fits exactly must still fit after rounding errors. */
const TOLERANCE = 0.01;

interface Look {
  style: TextStyle;
  face: TextFace;
  /** The height of its lines. Smaller letters leave it as it is, so that they stand on the line of what is beside them. */
  height: number;
}

interface Piece extends Look {
  text: string;
  width: number;
}

class Line {
  readonly pieces: Piece[] = [];
  width = 0;

  /** `height` counts while the line has no text. */
  constructor(public height: number) {}

  add(text: string, look: Look): void {
    if (!text) return;
    const width = textWidth(text, look.face);
    this.height = this.pieces.length ? Math.max(this.height, look.height) : look.height;
    this.pieces.push({ ...look, text, width });
    this.width += width;
  }

  /** Ends the line with "…", for which other letters make room. */
  endWithMore(maxWidth: number): void {
    for (let last = this.pieces.pop(); last; last = this.pieces.pop()) {
      this.width -= last.width;
      const start = fitInto(maxWidth - this.width - textWidth(MORE, last.face), last.text, last, false, true);
      if (!start && this.pieces.length) continue;
      this.add(start.trimEnd() + MORE, last);
      return;
    }
  }
}

interface Lines {
  lines: Line[];
  wrapped: boolean;
  /** Whether there is more text than the greatest number of lines can hold. */
  isCut: boolean;
}

/** Arranges runs in lines. Each line is as high as its largest letters. */
export function layoutText(runs: readonly TextRun[], settings: TextSettings): TextLayout {
  const { lines, wrapped } = fitIntoLines(runs, settings);
  const width = Math.max(0, ...lines.map((line) => line.width));
  const spans: TextSpan[] = [];
  const links: LinkArea[] = [];
  let top = 0;
  for (const line of lines) {
    const spare = width - line.width;
    let x = settings.align === 'left' ? 0 : settings.align === 'right' ? spare : Math.round(spare / 2);
    for (const piece of line.pieces) {
      spans.push(spanOf(piece, x, top + Math.round(line.height * ASCENT)));
      if (piece.style.link !== undefined)
        links.push({ target: piece.style.link, x, y: top, width: piece.width, height: line.height + settings.lineSpacing });
      x += piece.width;
    }
    top += line.height + settings.lineSpacing;
  }
  return { spans, links, width, height: lines.length ? top - settings.lineSpacing : 0, wrapped };
}

function spanOf({ text, width, face, style }: Piece, x: number, y: number): TextSpan {
  const { textColor = 0, groundColor = -1, stroke = 0, strokeColor = 0, underline = false } = style;
  const outline = { stroke: strokeColor >= 0 ? stroke : 0, strokeColor: Math.max(0, strokeColor) };
  // Letters with an outline must stand out from that, and not from what lies behind both.
  const color = groundColor >= 0 ? readableOn(outline.stroke ? strokeColor : groundColor, textColor) : textColor;
  return { text, x, y, width, face, color, ...outline, underline };
}

function lookOf(style: TextStyle, scale: number): Look {
  const { fontFamily = '', size = 0, bold = false, italic = false } = style;
  return { style, face: { family: hostFamily(fontFamily), size: scale * size, bold, italic }, height: size };
}

function fitIntoLines(runs: readonly TextRun[], settings: TextSettings): Lines {
  let fitted = breakIntoLines(runs, settings, 1);
  for (const scale of settings.keepsSize ? [] : SMALLER) {
    if (!fitted.isCut) return fitted;
    fitted = { ...breakIntoLines(runs, settings, scale), wrapped: true };
  }
  if (fitted.isCut) fitted.lines[fitted.lines.length - 1].endWithMore(settings.maxWidth);
  return fitted;
}

/** `scale` is that of the letters. */
function breakIntoLines(runs: readonly TextRun[], settings: TextSettings, scale: number): Lines {
  const { maxWidth, wordWrap, maxLines = 0 } = settings;
  const most = maxLines || Number.POSITIVE_INFINITY;
  const lines: Line[] = [];
  let wrapped = false;
  for (const run of runs) {
    const look = lookOf({ ...settings.style, ...run.style }, scale);
    const paragraphs = run.text.split(/\r\n|\r|\n/);
    for (const [i, paragraph] of paragraphs.entries()) {
      if (i > 0 || !lines.length) lines.push(new Line(look.height));
      let rest = paragraph;
      while (rest) {
        if (lines.length > most) return { lines: lines.slice(0, most), wrapped: true, isCut: true };
        const line = lines[lines.length - 1];
        // The last line may end in the middle of a word. Otherwise a long name in it would be left out.
        const fitting = fitInto(maxWidth - line.width, rest, look, wordWrap && lines.length < most, line.pieces.length > 0);
        rest = rest.slice(fitting.length);
        line.add(rest ? fitting.trimEnd() : fitting, look);
        if (!rest) break;
        // Blanks at a line break are dropped.
        rest = rest.trimStart();
        wrapped = true;
        if (rest) lines.push(new Line(look.height));
      }
    }
  }
  return { lines: lines.slice(0, most), wrapped, isCut: false };
}

/** The longest beginning of a text that fits into the room. It can only be empty if the line already contains something (`mayBeNone`). */
function fitInto(room: number, text: string, look: Look, wordWrap: boolean, mayBeNone: boolean): string {
  const fits = (piece: string, before: number) => before + textWidth(piece, look.face) <= room + TOLERANCE;
  if (text.length <= SHORT_TEXT && fits(text, 0)) return text;
  const take = (pieces: Iterable<string>) => {
    let taken = '';
    let width = 0;
    for (const piece of pieces) {
      if (!fits(piece.trimEnd(), width)) break;
      taken += piece;
      width += textWidth(piece, look.face);
    }
    return taken;
  };
  const taken = take(wordWrap ? splitWords(text) : text);
  if (taken || mayBeNone) return taken;
  return take(text) || String.fromCodePoint(text.codePointAt(0) ?? 0);
}
