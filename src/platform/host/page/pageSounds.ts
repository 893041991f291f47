import type { HostSoundChannel, HostSounds, SoundData } from '../Host';

class DecodedSound implements SoundData {
  constructor(readonly buffer: AudioBuffer) {}
  get seconds(): number {
    return this.buffer.duration;
  }
}

let context: AudioContext | undefined;
const audio = () => (context ??= new AudioContext());

class PageSoundChannel implements HostSoundChannel {
  private readonly source = audio().createBufferSource();
  private readonly gain = audio().createGain();
  private readonly startedAt = audio().currentTime;

  constructor(
    { buffer }: DecodedSound,
    private readonly start: number,
    plays: number,
    ended: () => void,
  ) {
    const { source, gain } = this;
    source.buffer = buffer;
    source.loop = plays !== 1;
    source.connect(gain).connect(audio().destination);
    source.onended = ended;
    source.start(0, start % (buffer.duration || 1));
    if (plays > 1) source.stop(this.startedAt + plays * buffer.duration - start);
  }

  get volume(): number {
    return this.gain.gain.value;
  }
  set volume(volume: number) {
    this.gain.gain.value = volume;
  }

  get position(): number {
    return this.start + audio().currentTime - this.startedAt;
  }

  stop(): void {
    this.source.onended = null;
    this.source.stop();
    this.gain.disconnect();
  }
}

export const pageSounds: HostSounds = {
  decode: async (bytes) => new DecodedSound(await audio().decodeAudioData(bytes.slice().buffer)),
  play: (sound, start, plays, ended) => new PageSoundChannel(sound as DecodedSound, start, plays, ended),
  unlock: () => void audio().resume(),
};
