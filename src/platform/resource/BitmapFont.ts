import type { Texture } from '../display/Texture';
import { report } from '../log';
import { type Fields, fields, number, text } from './checked';
import { cutRegion } from './SpriteSheet';

export interface Glyph {
  readonly texture: Texture;
  /** Where the picture stands, measured from the pen and the top of the line. */
  readonly x: number;
  readonly y: number;
  /** How far the pen moves on. */
  readonly advance: number;
}

/** Letters as pictures, for numbers that fly and scores that shine. */
export class BitmapFont {
  constructor(
    /** The resource that the letters are cut from; it goes when the font goes. */
    readonly pictureKey: string,
    private readonly glyphs: ReadonlyMap<string, Glyph>,
    readonly lineHeight: number,
  ) {}

  /** Undefined for a letter that the font doesn't have. */
  glyph(letter: string): Glyph | undefined {
    return this.glyphs.get(letter);
  }

  /** Letters that lie outside the picture are left out, and one line says how many. */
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

/** The picture that a font description names, relative to the description. */
export function pictureOfFont(description: string): string {
  const document = parseJson(description);
  if (document) return text(document.file);
  const line = description.split('\n')[2] ?? '';
  return (attributes(line).file ?? '').replaceAll('\\', '/');
}

/** Both forms that fonts come in: our own JSON, {`frames`: {letter: region with `xadvance`}}, and the AngelCode text format. */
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

/** `char id=65 x=2 file="a b.png"` as {id: '65', x: '2', file: 'a b.png'}. */
function attributes(line: string): Record<string, string> {
  return Object.fromEntries([...line.matchAll(/(\w+)=(?:"([^"]*)"|(\S+))/g)].map(([, name, quoted, plain]) => [name, quoted ?? plain]));
}
