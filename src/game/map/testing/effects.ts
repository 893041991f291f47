/*
 * Provides small effects for tests without real assets: descriptions and images are built in
 * memory, added to the manifest, requested and then served.
 */
import { resources } from '#platform/resource/ResourceManager';
import { pngOf, serveFiles } from '#platform/resource/testing/serveFiles';

/** Publishes effects and loads them. Each has one clip of ten frames of 40 ms. */
export async function publishEffects(...names: string[]): Promise<void> {
  const files: Record<string, unknown> = {};
  for (const name of names) {
    // A single picture held for ten frames, so the clip lasts 10 × 40 = 400 ms.
    const keys = [{ frame: 'a', x: 600, y: 600, hold: 10 }];
    files[`${name}_json`] = { frames: { a: { x: 0, y: 0, w: 8, h: 8 } }, clips: { [name]: { frameRate: 25, keys } } };
    files[`${name}_png`] = pngOf(8, 8);
  }
  const items = Object.keys(files).map((name) => ({ name, url: name, type: name.endsWith('_png') ? 'image' : 'json' }));
  resources.addManifest({ items });
  for (const { name } of items) resources.load(name, () => {});
  await serveFiles(files);
}
