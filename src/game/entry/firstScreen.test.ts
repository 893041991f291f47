/*
 * Checks that `loadFirstScreen` begins the game after its time limit, and that files which come
 * later are still taken in without a second begin.
 */
import { expect, it, vi } from 'vitest';
import { testHost } from '#platform/host/testing/TestHost';
import { resources } from '#platform/resource/ResourceManager';
import { pngOf, serveFiles } from '#platform/resource/testing/serveFiles';
import { s_sgmap, s_sgmap_item } from '../data/tables/s_sgmap';
import { stripsOf } from '../map/MapLayerRunMap';
import { loadFirstScreen } from './firstScreen';

it('the game does not wait for ever for the files of its first screen', async () => {
  vi.spyOn(s_sgmap.Ins, 'Query').mockReturnValue(Object.assign(new s_sgmap_item(), { sk_battle_bg: 'meadow_png' }));
  const strips = stripsOf('meadow_png');
  // Only files that the manifest lists are waited for. Without this the game would begin at once.
  resources.addManifest({ items: strips.map((name) => ({ name, url: name, type: 'image' })) });
  const begin = vi.fn();
  loadFirstScreen(begin);
  // After 9 seconds the limit of 10 is not reached; after 9 + 2 = 11 it is.
  const begun = [9000, 2000].map((ms) => {
    testHost.advance(ms);
    return begin.mock.calls.length;
  });
  await serveFiles(Object.fromEntries(strips.map((name) => [name, pngOf(8, 8)])));
  expect([begun, resources.get(strips[0]) !== undefined, begin.mock.calls.length]).toEqual([[0, 1], true, 1]);
});
