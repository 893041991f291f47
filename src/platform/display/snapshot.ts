import { onReset } from '../reset';
import type { DisplayObject } from './DisplayObject';
import { Rectangle } from './geometry';
import { BitmapData, Texture } from './Texture';

/** Draws objects into pictures instead of on the screen. */
export interface Snapshots {
  draw(object: DisplayObject, area: Rectangle): Texture;
  /** Converts a picture that `draw` made into a PNG file. */
  toPng(texture: Texture): Promise<Uint8Array>;
}

/** Used as long as there is no renderer, as in tests. Its pictures have the right size but no content. */
const blank: Snapshots = {
  draw: (_object, { width, height }) => new Texture(new BitmapData({ width, height, source: undefined })),
  toPng: async () => new Uint8Array(),
};

let snapshots = blank;

/** The renderer sets here how snapshots are made. */
export function useSnapshots(next: Snapshots): void {
  snapshots = next;
}

onReset(() => useSnapshots(blank));

/**
 * Draws an object with its children into a new picture. The object need not be on the stage. `area` is in the object's own coordinates;
 * without it, the picture shows everything. Children with the blend mode `erase` erase only in this picture.
 *
 * ```ts
 * dark.addChild(hole).blendMode = 'erase';
 * cover.texture = takeSnapshot(dark);
 * cover.texture.data.dispose(); // when the picture is no longer needed, because nothing else frees it
 * ```
 */
export function takeSnapshot(object: DisplayObject, area: Rectangle = object.contentBounds(new Rectangle())): Texture {
  const { x, y, width, height } = area;
  return snapshots.draw(object, new Rectangle(x, y, Math.max(1, Math.ceil(width)), Math.max(1, Math.ceil(height))));
}

export function snapshotToPng(texture: Texture): Promise<Uint8Array> {
  return snapshots.toPng(texture);
}
