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

/** A channel that plays nothing, but ends after the same time as the sound would. */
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

/**
 * Plays sounds with the browser's Web Audio interface, which mini-game hosts have, too. The audio context is created at the first touch or
 * with the first sound. This blocks the page for a moment, which a player notices less at the login than while the map opens.
 */
export function webSounds(createContext: () => AudioContext): HostSounds {
  let context: AudioContext | undefined;
  const audio = () => (context ??= createContext());
  return {
    decode: async (bytes) => new DecodedSound(await audio().decodeAudioData(bytes.slice().buffer)),
    play(sound, start, plays, isMusic, ended) {
      // Before the first touch, and often after a return to the page, the browser delays all sounds. Delayed effects would all play at once.
      if (!isMusic && audio().state !== 'running') return new SilentChannel(sound, start, plays, ended);
      return new WebSoundChannel(audio(), sound as DecodedSound, start, plays, ended);
    },
    unlock: () => void audio()?.resume(),
  };
}
