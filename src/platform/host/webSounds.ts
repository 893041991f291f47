import { GetTime } from '../time/clock';
import { clearTimeOut, setTimeOut } from '../time/Ticker';
import type { HostSoundChannel, HostSounds, SoundData } from './Host';

class DecodedSound implements SoundData {
  constructor(readonly buffer: AudioBuffer) {}
  get seconds(): number {
    return this.buffer.duration;
  }
}

/** WeChat answers only by the callbacks, browsers also by a promise. */
const decode = (audio: AudioContext, file: ArrayBuffer) =>
  new Promise<AudioBuffer>((resolve, reject) => {
    Promise.resolve(audio.decodeAudioData(file, resolve, reject)).catch(reject);
  });

/** Every sound of a mini-game host that has no Web Audio, such as QQ. */
const SILENCE: SoundData = { seconds: 0 };

/** Some mini-game hosts don't tell the state. They play at once. */
const isWaiting = ({ state = 'running' }: { state?: string }) => state !== 'running';

/** A sound in an audio context. It can go on in another one. */
class WebSoundChannel implements HostSoundChannel {
  private nodes: { source: AudioBufferSourceNode; gain: GainNode };
  private startedAt = 0;

  constructor(
    private readonly playing: Set<WebSoundChannel>,
    private audio: AudioContext,
    private readonly sound: DecodedSound,
    private start: number,
    private readonly plays: number,
    private readonly ended: () => void,
  ) {
    this.nodes = this.begin();
  }

  private begin(): { source: AudioBufferSourceNode; gain: GainNode } {
    const { playing, audio, start, plays } = this;
    const { buffer } = this.sound;
    this.startedAt = audio.currentTime;
    const source = audio.createBufferSource();
    const gain = audio.createGain();
    source.buffer = buffer;
    source.loop = plays !== 1;
    // On mini-game hosts, these calls return nothing.
    source.connect(gain);
    gain.connect(audio.destination);
    source.onended = () => {
      playing.delete(this);
      this.ended();
    };
    source.start(0, start % (buffer.duration || 1));
    if (plays > 1) source.stop(this.startedAt + plays * buffer.duration - start);
    playing.add(this);
    return { source, gain };
  }

  moveTo(audio: AudioContext): void {
    const { position, volume } = this;
    this.stop();
    Object.assign(this, { audio, start: position });
    this.nodes = this.begin();
    this.volume = volume;
  }

  get volume(): number {
    return this.nodes.gain.gain.value;
  }
  set volume(volume: number) {
    this.nodes.gain.gain.value = volume;
  }

  get position(): number {
    return this.start + this.audio.currentTime - this.startedAt;
  }

  stop(): void {
    const { source, gain } = this.nodes;
    this.playing.delete(this);
    source.onended = null;
    source.stop();
    gain.disconnect();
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
    this.timeout = plays && setTimeOut(ended, undefined, (plays * seconds - start) * 1000);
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
export function webSounds(createContext: () => AudioContext | undefined): HostSounds {
  let context: AudioContext | undefined;
  const audio = () => (context ??= createContext());
  const playing = new Set<WebSoundChannel>();

  /** After a call or a change of apps, an iPhone may never let this context play again. */
  function replace(refused: AudioContext): void {
    // Both ends of a touch have asked it to play.
    if (refused !== context) return;
    context = createContext();
    if (context) for (const channel of [...playing]) channel.moveTo(context);
    void refused.close();
  }

  return {
    async decode(bytes) {
      const present = audio();
      return present ? new DecodedSound(await decode(present, bytes.slice().buffer)) : SILENCE;
    },
    play(sound, start, plays, isMusic, ended) {
      // Before the first touch, and often after a return to the page, the browser delays all sounds. Delayed effects would all play at once.
      const present = audio();
      if (!present || (!isMusic && isWaiting(present))) return new SilentChannel(sound, start, plays, ended);
      return new WebSoundChannel(playing, present, sound as DecodedSound, start, plays, ended);
    },
    unlock() {
      try {
        const asked = audio();
        // Mini-game hosts may have no context, and return no promise.
        asked?.resume()?.catch(() => replace(asked));
      } catch {
        // Some browsers have no Web Audio. The game is silent there.
      }
    },
  };
}
