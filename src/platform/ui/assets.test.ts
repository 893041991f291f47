import { expect, it } from 'vitest';
import { Stage } from '../display/Stage';
import { testHost } from '../host/testing/TestHost';
import { setLogSink } from '../log';
import { resources } from '../resource/ResourceManager';
import { pngOf, serveFiles } from '../resource/testing/serveFiles';
import { useAssetAdapter } from './assets';
import { Image } from './Image';

/** Lets so many seconds pass. Without files the network is down. */
async function pass(seconds: number, files: Record<string, unknown> = {}): Promise<void> {
  for (let second = 0; second < seconds; second++) {
    await serveFiles(files);
    testHost.advance(1000);
  }
}

it('a picture that the loader has given up still comes when the network is back, unless another is shown by then', async () => {
  setLogSink(() => {});
  useAssetAdapter({ getAsset: (key, callback, owner) => resources.load(key, callback, owner) });
  resources.addManifest({ items: ['sun_png', 'moon_png'].map((name) => ({ name, url: name, type: 'image' })) });
  const [sun, changed] = [new Image('sun_png'), new Image('moon_png')];
  await pass(10);
  expect([resources.loader.failedList.length, sun.texture]).toEqual([0, undefined]);
  changed.source = '';
  const asked = testHost.requests.length;
  await pass(12, { sun_png: pngOf(30, 20), moon_png: pngOf(8, 8) });
  expect([asked, sun.texture?.width, changed.texture]).toEqual([0, 30, undefined]);
});

it('a picture comes after any time without network, or when it is shown again', async () => {
  setLogSink(() => {});
  useAssetAdapter({ getAsset: (key, callback, owner) => resources.load(key, callback, owner) });
  resources.addManifest({ items: ['sun_png', 'moon_png'].map((name) => ({ name, url: name, type: 'image' })) });
  const files = { sun_png: pngOf(30, 20), moon_png: pngOf(8, 8) };
  const stage = new Stage();
  const [shown, hidden] = [stage.addChild(new Image('sun_png')), new Image('moon_png')];
  await pass(600);
  await pass(60, files);
  expect([shown.texture?.width, hidden.texture]).toEqual([30, undefined]);
  stage.addChild(hidden);
  await pass(2, files);
  expect(hidden.texture?.width).toBe(8);
});
