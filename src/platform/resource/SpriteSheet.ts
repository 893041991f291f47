import { Rectangle } from '../display/geometry';
import { Texture } from '../display/Texture';
import { report } from '../log';
import { type Fields, fields, number, text } from './checked';

/** Reads "x,y,width,height" as a rectangle. Returns undefined for anything else. */
export function readGrid(grid: unknown): Rectangle | undefined {
  const parts = text(grid)
    .split(',')
    .map((part) => number(part, Number.NaN));
  return parts.length === 4 && parts.every((n) => n >= 0) ? new Rectangle(parts[0], parts[1], parts[2], parts[3]) : undefined;
}

/** Cuts the region {`x`,`y`,`w`,`h`} out of a picture. Returns undefined if the picture doesn't contain the whole region. */
export function cutRegion(picture: Texture, frame: Fields): Texture | undefined {
  const { x, y, w, h, offX, offY, sourceW, sourceH } = frame;
  const region = new Rectangle(number(x, -1), number(y, -1), number(w), number(h));
  const { width, height } = picture.region;
  if (region.x < 0 || region.y < 0 || region.isEmpty || region.right > width || region.bottom > height) return undefined;
  const texture = new Texture(
    picture.data,
    region,
    number(offX),
    number(offY),
    number(sourceW, region.width),
    number(sourceH, region.height),
  );
  texture.scale9Grid = readGrid(frame.scale9grid);
  return texture;
}

/** Many small pictures in a large one, each with its own key. */
export class SpriteSheet {
  constructor(
    /** The key of the large picture. It is removed together with the sheet. */
    readonly pictureKey: string,
    readonly textures: ReadonlyMap<string, Texture>,
  ) {}

  /**
   * Reads a sheet from a description {`file`, `frames`: {key: {`x`,`y`,`w`,`h`, and for trimmed ones `offX`,`offY`,`sourceW`,`sourceH`}}}.
   * Frames outside the picture are left out, and one log line tells how many.
   */
  static read(description: unknown, pictureKey: string, picture: Texture, from: string): SpriteSheet {
    const textures = new Map<string, Texture>();
    const frames = Object.entries(fields(fields(description).frames));
    for (const [key, frame] of frames) {
      const texture = cutRegion(picture, fields(frame));
      if (texture) textures.set(key, texture);
    }
    const wrong = frames.length - textures.size;
    if (wrong || !frames.length) report('error', `sheet ${from}: ${wrong || 'all'} frames lie outside of its picture`);
    return new SpriteSheet(pictureKey, textures);
  }
}
