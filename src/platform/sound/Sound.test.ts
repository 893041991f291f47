import { expect, it } from 'vitest';
import { Events } from '../events/GameEvent';
import { testHost } from '../host/testing/TestHost';
import { resources } from '../resource/ResourceManager';
import { serveFiles } from '../resource/testing/serveFiles';
import { Sound } from './Sound';

it('plays a loaded sound, goes on from where it was stopped, and tells of its end but not of being stopped', async () => {
  resources.addManifest({ items: [{ name: 'r3_mp3', url: 'r3.mp3' }] });
  resources.load('r3_mp3', () => {});
  await serveFiles({ 'r3.mp3': new Uint8Array(3000) });
  const sound = resources.get('r3_mp3', Sound);
  const first = sound?.play();
  let ends = 0;
  first?.addEventListener(Events.SOUND_COMPLETE, () => ends++);
  testHost.advance(1500);
  first?.stop();
  const second = sound?.play(first?.position, 0);
  second?.addEventListener(Events.SOUND_COMPLETE, () => ends++);
  if (second) second.volume = 0.3;
  expect(testHost.playing).toMatchObject([{ start: 1.5, plays: 0, channel: { volume: 0.3 } }]);
  testHost.playing[0].end();
  expect([ends, testHost.playing.length]).toEqual([1, 0]);
});
