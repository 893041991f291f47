import { expect, it } from 'vitest';
import { testHost } from '#platform/host/testing/TestHost';
import { SharedCanvas } from './SharedCanvas';

it('keeps one texture for a size, and has it uploaded again only while it is shown', () => {
  const shared = SharedCanvas.of({
    getOpenDataContext: () => ({ canvas: { width: 1, height: 1 }, postMessage: () => {} }),
  }) as SharedCanvas;
  const small = shared.texture;
  shared.resize(660, 890);
  const { texture } = shared;
  expect([small.data.disposed, texture.width, shared.texture === texture]).toEqual([true, 660, true]);

  shared.start();
  testHost.advance(100);
  shared.stop();
  const { version } = texture.data;
  testHost.advance(100);
  expect([version > 0, texture.data.version]).toEqual([true, version]);
});
