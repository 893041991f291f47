import { Texture } from '../display/Texture';
import { report } from '../log';
import { type Fields, fields, list, number, text } from '../resource/checked';
import { cutRegion } from '../resource/SpriteSheet';

/** Width and height of the field, the square area on which the pictures of a clip are placed. */
export const CLIP_FIELD = 1200;

/** One picture of a clip, and the position of its top left corner on the field. */
export interface KeyFrame {
  readonly x: number;
  readonly y: number;
  /** The picture alone; undefined where the clip shows nothing. */
  readonly texture?: Texture;
  /** The picture at its position on the field. This is the one that is drawn. */
  readonly placed?: Texture;
}

let nextHashCode = 1;

/** One clip of a sheet. All objects that play the clip share it. */
export class MovieClipData {
  readonly hashCode = nextHashCode++;

  constructor(
    readonly name: string,
    readonly frameRate: number,
    /** The picture of each frame. One that is held for several frames is in the list several times. */
    private readonly frames: readonly KeyFrame[],
  ) {}

  get numFrames(): number {
    return this.frames.length;
  }

  /** Whether there is anything to play. */
  isDataValid(): boolean {
    return this.frames.length > 0;
  }

  /** Whether the clip has pictures that are not disposed. */
  isTextureValid(): boolean {
    return this.frames.some((frame) => frame.texture && !frame.texture.data.disposed);
  }

  /** Frames count from 1. */
  getKeyFrameData(frame: number): KeyFrame | undefined {
    return this.frames[frame - 1];
  }

  getTextureByFrame(frame: number): Texture | undefined {
    return this.frames[frame - 1]?.texture;
  }
}

/**
 * Builds clips from a description and its sheet:
 *
 * ```json
 * {
 *   "frames": { "a": { "x": 0, "y": 0, "w": 64, "h": 80 } },
 *   "clips": { "attack": { "frameRate": 12, "keys": [{ "frame": "a", "x": 560, "y": 430, "hold": 3 }] } }
 * }
 * ```
 */
export class MovieClipFactory {
  /** Builds the clip with this name, or the first one if the name is empty. Returns undefined when there is no such clip. */
  build(description: unknown, sheet: Texture, name: string): MovieClipData | undefined {
    const { frames, clips } = fields(description);
    const found = name || Object.keys(fields(clips))[0];
    if (!found || !Object.hasOwn(fields(clips), found)) return undefined;
    const clip = fields(fields(clips)[found]);
    const pictures = fields(frames);
    const sequence: KeyFrame[] = [];
    let missing = 0;
    for (const entry of list(clip.keys)) {
      const key = readKey(fields(entry), pictures, sheet);
      if (!key) missing++;
      else for (let n = Math.min(Math.max(1, number(fields(entry).hold, 1)), MAX_HOLD); n > 0; n--) sequence.push(key);
    }
    if (missing) report('error', `clip ${found}: ${missing} frames are not in its sheet`);
    return new MovieClipData(found, Math.min(Math.max(1, number(clip.frameRate, 24)), 60), sequence);
  }
}

/** The most frames for which a picture can be held: a minute at 60 frames per second. */
const MAX_HOLD = 3600;

function readKey(key: Fields, pictures: Fields, sheet: Texture): KeyFrame | undefined {
  const [x, y] = [number(key.x), number(key.y)];
  const picture = text(key.frame);
  if (!picture) return { x, y };
  const texture = Object.hasOwn(pictures, picture) ? cutRegion(sheet, fields(pictures[picture])) : undefined;
  return texture && { x, y, texture, placed: new Texture(texture.data, texture.region, x, y, CLIP_FIELD, CLIP_FIELD) };
}
