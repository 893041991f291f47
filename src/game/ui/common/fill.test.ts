/*
 * Checks that a reused row drops its old picture before the next one has loaded. Both keys are in
 * the manifest, but each is served only after `setImage` has asked for it, so the texture's width
 * can be read before and after each arrival.
 */
import { expect, it } from 'vitest';
import { resources } from '#platform/resource/ResourceManager';
import { pngOf, serveFiles } from '#platform/resource/testing/serveFiles';
import { useAssetAdapter } from '#platform/ui/assets';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { setImage } from './fill';

it('a row that is used again does not show the face of another hero until the new one has come', async () => {
  useAssetAdapter({ getAsset: (key, callback, owner) => resources.load(key, callback, owner) });
  resources.addManifest({ items: ['lyra_png', 'gorm_png'].map((name) => ({ name, url: name, type: 'image' })) });
  const [row, face] = [new Component(), new Image()];
  row.parts.face = face;
  const widths: unknown[] = [];
  for (const [hero, width] of [
    ['lyra_png', 30],
    ['gorm_png', 40],
  ] as const) {
    setImage(row, 'face', hero);
    widths.push(face.texture?.width);
    await serveFiles({ [hero]: pngOf(width, 20) });
    widths.push(face.texture?.width);
  }
  // The third entry is the point: it would be 30 if the first face stayed until `gorm_png` came.
  expect(widths).toEqual([undefined, 30, undefined, 40]);
});
