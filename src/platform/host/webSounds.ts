import { GetTime } from '../time/clock';
import { clearTimeOut, setTimeOut } from '../time/Ticker';
import type { HostSoundChannel, HostSounds, SoundData } from './Host';

class DecodedSound implements SoundData {
  constructor(readonly buffer: AudioBuffer) {}
  get seconds(): number {
    return this.buffer.duration;
  }
}

class WebSoundChannel implements HostSoundChannel {
  private readonly source: AudioBufferSourceNode;
  private readonly gain: GainNode;
  private readonly startedAt: number;

  constructor(
    private readonly audio: AudioContext,
    { buffer }: DecodedSound,
    private readonly start: number,
    plays: number,
    ended: () => void,
  ) {
    this.startedAt = audio.currentTime;
    const source = (this.source = audio.createBufferSource());
    const gain = (this.gain = audio.createGain());
    source.buffer = buffer;
    source.loop = plays !== 1;
    source.connect(gain).connect(audio.destination);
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
    return this.start + this.audio.currentTime - this.startedAt;
  }

  stop(): void {
    this.source.onended = null;
    this.source.stop();
    this.gain.disconnect();
  }
}

/** Nobody hears it, but it takes its time for who waits for its end. */
class SilentChannel implements HostSoundChannel {
  volume = 1;
  private readonly startedAt = GetTime();
  private readonly timeout: number;

  constructor(
    { seconds }: SoundData,
    private readonly start: number,
    plays: number,
    ended: () => void,
  ) {
    this.timeout = setTimeOut(ended, undefined, (plays * seconds - start) * 1000);
  }

  get position(): number {
    return this.start + (GetTime() - this.startedAt) / 1000;
  }

  stop(): void {
    clearTimeOut(this.timeout);
  }
}

/** Sounds through the web's audio interface, which mini-game hosts have as well. It is made when the first sound is. */
export function webSounds(createContext: () => AudioContext): HostSounds {
  let context: AudioContext | undefined;
  const audio = () => (context ??= createContext());
  return {
    decode: async (bytes) => new DecodedSound(await audio().decodeAudioData(bytes.slice().buffer)),
    play(sound, start, plays, ended) {
      // Before the first touch everything waits. Music may, but effects would all come at once then.
      if (plays > 0 && audio().state !== 'running') return new SilentChannel(sound, start, plays, ended);
      return new WebSoundChannel(audio(), sound as DecodedSound, start, plays, ended);
    },
    unlock: () => void context?.resume(),
  };
}
