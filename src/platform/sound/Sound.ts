import { EventDispatcher } from '../events/EventDispatcher';
import { Events } from '../events/GameEvent';
import { type HostSoundChannel, host, type SoundData } from '../host/Host';

/**
 * A loaded sound. It can play several times at once.
 *
 * ```ts
 * const channel = resources.get('r3_mp3', Sound)?.play(stoppedAt);
 * ```
 */
export class Sound {
  constructor(private readonly data: SoundData) {}

  /** `start` is a position of an earlier channel; `plays` 0 goes on without end. */
  play(start = 0, plays = 1): SoundChannel {
    return new SoundChannel(this.data, start, plays);
  }
}

/** One playing of a sound. Sends `Events.SOUND_COMPLETE` after its last repetition, but not when it is stopped. */
export class SoundChannel extends EventDispatcher {
  private readonly channel: HostSoundChannel;

  constructor(sound: SoundData, start: number, plays: number) {
    super();
    this.channel = host.sounds.play(sound, start, plays, () => this.emit(Events.SOUND_COMPLETE));
  }

  /** 0 to 1; tweens may move it. */
  get volume(): number {
    return this.channel.volume;
  }
  set volume(value: number) {
    this.channel.volume = value;
  }

  /** Seconds from the start of the sound, to go on from later. */
  get position(): number {
    return this.channel.position;
  }

  stop(): void {
    this.channel.stop();
  }
}
