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

  /** Plays the sound `plays` times, or without end for 0. `start` is the position of an earlier channel, to go on from there. */
  play(start = 0, plays = 1): SoundChannel {
    return new SoundChannel(this.data, start, plays, false);
  }

  /** Plays the sound as music, which is also heard if the player has to touch the page first. */
  playMusic(start = 0, plays = 0): SoundChannel {
    return new SoundChannel(this.data, start, plays, true);
  }
}

/** One playing of a sound. Sends `Events.SOUND_COMPLETE` after its last repetition, but not when it is stopped. */
export class SoundChannel extends EventDispatcher {
  private readonly channel: HostSoundChannel;

  constructor(sound: SoundData, start: number, plays: number, isMusic: boolean) {
    super();
    this.channel = host.sounds.play(sound, start, plays, isMusic, () => this.emit(Events.SOUND_COMPLETE));
  }

  /** The volume from 0 to 1. Tweens can change it. */
  get volume(): number {
    return this.channel.volume;
  }
  set volume(value: number) {
    this.channel.volume = value;
  }

  /** The present position in seconds, from which the sound can be continued later. */
  get position(): number {
    return this.channel.position;
  }

  stop(): void {
    this.channel.stop();
  }
}
