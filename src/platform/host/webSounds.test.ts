import { expect, it, vi } from 'vitest';
import type { SoundData } from './Host';
import { webSounds } from './webSounds';

/** An audio context that plays, or that refuses to for ever. */
function audioContext(refuses: boolean) {
  const sources: { start: ReturnType<typeof vi.fn>; onended?: () => void }[] = [];
  const node = () => ({ connect() {}, disconnect() {}, gain: { value: 1 } });
  return {
    currentTime: 10,
    state: 'running',
    sources,
    close: vi.fn(async () => {}),
    resume: async () => {
      if (refuses) throw new Error('Failed to start the audio device');
    },
    decodeAudioData: (_file: unknown, done: (sound: object) => void) => done({ duration: 60 }),
    createGain: node,
    createBufferSource() {
      const source = { ...node(), start: vi.fn(), stop() {} };
      sources.push(source);
      return source;
    },
  };
}

it('gives up only the context that refuses to play, and what it has played goes on in the next one', async () => {
  const contexts = [audioContext(true), audioContext(false)];
  const left = [...contexts];
  const sounds = webSounds(() => left.shift() as unknown as AudioContext);
  const sound: SoundData = await sounds.decode(new Uint8Array());
  const ended = vi.fn();
  const music = sounds.play(sound, 5, 0, true, () => {});
  sounds.play(sound, 0, 1, false, ended);
  sounds.play(sound, 0, 1, false, () => {}).stop();
  music.volume = 0.3;
  contexts[0].currentTime += 12;

  for (const _endOfTouch of [1, 2]) sounds.unlock();
  await vi.waitFor(() => expect(left).toEqual([]));
  sounds.unlock();
  const [refused, next] = contexts;
  expect(next.sources.map(({ start }) => start.mock.calls[0])).toEqual([
    [0, 17],
    [0, 12],
  ]);
  next.currentTime += 1;
  next.sources[1].onended?.();
  expect([music.position, music.volume, ended.mock.calls.length]).toEqual([18, 0.3, 1]);
  expect([refused, next].map(({ close }) => close.mock.calls.length)).toEqual([1, 0]);
});

it('is silent where the browser has no audio, and takes the touch all the same', async () => {
  const sounds = webSounds(() => {
    throw new ReferenceError('AudioContext is not defined');
  });
  expect(() => sounds.unlock()).not.toThrow();
  await expect(sounds.decode(new Uint8Array())).rejects.toThrow('AudioContext');
});
