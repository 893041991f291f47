import { onReset } from '../reset';
import type { DisplayObject } from './DisplayObject';
import { Rectangle } from './geometry';
import { BitmapData, Texture } from './Texture';

/** Draws objects into pictures instead of onto the screen. */
export interface Snapshots {
  draw(object: DisplayObject, area: Rectangle): Texture;
  /** A picture that `draw` made, as a PNG file. */
  toPng(texture: Texture): Promise<Uint8Array>;
}

/** Where nothing is drawn, pictures have their size and no content. */
const blank: Snapshots = {
  draw: (_object, { width, height }) => new Texture(new BitmapData({ width, height, source: undefined })),
  toPng: async () => new Uint8Array(),
};

let snapshots = blank;

/** For the renderer. */
export function useSnapshots(next: Snapshots): void {
  snapshots = next;
}

onReset(() => useSnapshots(blank));

/**
 * Draws an object, which need not be on the stage, with all that is in it: an area of its own coordinates, else as much as it covers.
 * What erases in it erases in this picture only.
 *
 * ```ts
 * dark.addChild(hole).blendMode = 'erase';
 * cover.texture = takeSnapshot(dark);
 * cover.texture.data.dispose(); // as soon as it is not wanted any more: nothing else frees it
 * ```
 */
export function takeSnapshot(object: DisplayObject, area: Rectangle = object.contentBounds(new Rectangle())): Texture {
  const { x, y, width, height } = area;
  return snapshots.draw(object, new Rectangle(x, y, Math.max(1, Math.ceil(width)), Math.max(1, Math.ceil(height))));
}

export function snapshotToPng(texture: Texture): Promise<Uint8Array> {
  return snapshots.toPng(texture);
}
