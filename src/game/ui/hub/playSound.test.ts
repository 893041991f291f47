import { expect, it } from 'vitest';
import { MapBgSoundMgr } from '#game/sound/MapBgSoundMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { resources } from '#platform/resource/ResourceManager';
import { serveFiles } from '#platform/resource/testing/serveFiles';
import { playSound } from './playSound';

it('plays a sound that had to be loaded once, and not for a window that is closed by then', async () => {
  MapBgSoundMgr.Ins.Init();
  resources.addManifest({ items: ['a_mp3', 'b_mp3'].map((name) => ({ name, url: name, type: 'sound' })) });
  for (const key of ['a_mp3', 'a_mp3']) playSound(key);
  playSound('b_mp3', { whileShown: () => () => {} });
  await serveFiles({ a_mp3: new Uint8Array(1000), b_mp3: new Uint8Array(2000) });
  expect(testHost.playing.map(({ sound }) => sound.seconds)).toEqual([1]);
  playSound('a_mp3');
  expect(testHost.playing).toHaveLength(2);
});
