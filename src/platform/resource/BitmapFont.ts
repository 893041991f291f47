import type { Texture } from '../display/Texture';
import { report } from '../log';
import { type Fields, fields, number, text } from './checked';
import { cutRegion } from './SpriteSheet';

export interface Glyph {
  readonly texture: Texture;
  /** The position of the picture, relative to the pen and the top of the line. */
  readonly x: number;
  readonly y: number;
  /** How far the pen moves to the right after the letter. */
  readonly advance: number;
}

/** A font whose letters are pictures, for flying numbers and shining scores. */
export class BitmapFont {
  constructor(
    /** The key of the picture that holds the letters. The picture is removed together with the font. */
    readonly pictureKey: string,
    private readonly glyphs: ReadonlyMap<string, Glyph>,
    readonly lineHeight: number,
  ) {}

  /** Undefined for a letter that the font doesn't have. */
  glyph(letter: string): Glyph | undefined {
    return this.glyphs.get(letter);
  }

  /** Reads a font. Letters outside the picture are left out, and one log line tells how many. */
  static read(description: string, pictureKey: string, picture: Texture, from: string): BitmapFont {
    const letters = readLetters(description);
    const glyphs = new Map<string, Glyph>();
    let lineHeight = 0;
    for (const [letter, frame] of letters) {
      const texture = cutRegion(picture, { x: frame.x, y: frame.y, w: frame.w, h: frame.h });
      if (!texture) continue;
      const y = number(frame.offY);
      glyphs.set(letter, { texture, x: number(frame.offX), y, advance: number(frame.xadvance, texture.width) });
      lineHeight = Math.max(lineHeight, y + texture.height);
    }
    const wrong = letters.length - glyphs.size;
    if (wrong || !letters.length) report('error', `font ${from}: ${wrong || 'all'} letters lie outside of its picture`);
    return new BitmapFont(pictureKey, glyphs, lineHeight);
  }
}

type Letters = [string, Fields][];

/** The address of a font's picture, relative to the description. */
export function pictureOfFont(description: string): string {
  const document = parseJson(description);
  if (document) return text(document.file);
  const line = description.split('\n')[2] ?? '';
  return (attributes(line).file ?? '').replaceAll('\\', '/');
}

/**
 * Reads the letters from either form of description: the client's own JSON, {`frames`: {letter: region with `xadvance`}}, or the AngelCode
 * text format.
 */
function readLetters(description: string): Letters {
  const document = parseJson(description);
  if (document) return Object.entries(fields(document.frames)).map(([letter, frame]) => [letter, fields(frame)]);
  const letters: Letters = [];
  for (const line of description.split('\n')) {
    if (!line.startsWith('char ')) continue;
    const { id, x, y, width: w, height: h, xoffset: offX, yoffset: offY, xadvance } = attributes(line);
    const code = number(id, -1);
    if (code >= 0 && code <= 0x10ffff) letters.push([String.fromCodePoint(Math.floor(code)), { x, y, w, h, offX, offY, xadvance }]);
  }
  return letters;
}

function parseJson(description: string): Fields | undefined {
  try {
    return fields(JSON.parse(description));
  } catch {
    return undefined;
  }
}

/** Reads the attributes of a line: `char id=65 x=2 file="a b.png"` gives {id: '65', x: '2', file: 'a b.png'}. */
function attributes(line: string): Record<string, string> {
  return Object.fromEntries([...line.matchAll(/(\w+)=(?:"([^"]*)"|(\S+))/g)].map(([, name, quoted, plain]) => [name, quoted ?? plain]));
}
