import { expect, it } from 'vitest';
import { RATE, silence } from '#world/content/sounds/synth';
import { toMp3 } from '#world/content/sounds/toMp3';
import { openScript } from './pages';

it('hears a sound at once and at its full length, without the silence that the encoder adds', async () => {
  const click = silence(1);
  click[5000] = 0.9;
  const page = await openScript(';', {}, { '/click.mp3': Buffer.from(await toMp3(click)) });
  const heard = await page.evaluate(async (rate) => {
    const file = await (await fetch('/click.mp3')).arrayBuffer();
    const samples = (await new OfflineAudioContext(1, 1, rate).decodeAudioData(file)).getChannelData(0);
    return { length: samples.length, at: samples.indexOf(Math.max(...samples)) };
  }, RATE);
  expect(heard).toEqual({ length: click.length, at: 5000 });
});
