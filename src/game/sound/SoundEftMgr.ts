import { Observer } from '#core/host/Observer';
import { DataAsyncMgr, type IDataAsync } from '#core/res/DataAsyncMgr';
import { Events } from '#platform/events/GameEvent';
import { onReset } from '#platform/reset';
import { resources } from '#platform/resource/ResourceManager';
import { Sound, type SoundChannel } from '#platform/sound/Sound';
import { Evt } from '#wire/Evt';

/** What becomes of a sound that had to be loaded first. */
export enum Late {
  /** Loaded too late to be played now. */
  dropped,
  /** Played unless another sound has been asked for since. */
  ifLatest,
  played,
}

/** Plays single sounds. Each player only ever cuts off a sound of its own. */
export class SoundEftMgr implements IDataAsync {
  /** Whether the player wants to hear sounds; the music manager knows. */
  static isOn = (): boolean => false;

  /** What was asked for last. */
  curPlayName = '';
  protected curSoundCh?: SoundChannel;
  private isPaused = false;

  constructor(
    private readonly late: Late,
    private readonly cutsItself = true,
  ) {
    Observer.addEventListener(Evt.soundsPause, this.OnPause, this);
    Observer.addEventListener(Evt.soundsResume, this.OnResume, this);
  }

  /** With `stopPrevious` the last sound of this player makes room. */
  PlayEft(key: string, stopPrevious = true): void {
    if (!SoundEftMgr.isOn() || this.isPaused) return;
    this.curPlayName = key;
    const sound = resources.get(key);
    if (sound instanceof Sound) this.OnPlaySound(sound, stopPrevious);
    else DataAsyncMgr.Ins.GetRes(key, this);
  }

  /** By now the player may have switched the sounds off, or left the game. */
  OnRCLoadedAsync(sound: unknown, key: string): void {
    if (!SoundEftMgr.isOn() || this.isPaused) return;
    const isWanted = this.late === Late.played || (this.late === Late.ifLatest && key === this.curPlayName);
    if (isWanted && sound instanceof Sound) this.OnPlaySound(sound, this.late === Late.ifLatest);
  }

  protected OnPlaySound(sound: Sound, stopPrevious: boolean): void {
    if (stopPrevious && this.cutsItself && this.curSoundCh) {
      this.curSoundCh.stop();
      this.curSoundCh = undefined;
    }
    const channel = sound.play();
    this.curSoundCh = channel;
    channel.once(Events.SOUND_COMPLETE, () => {
      if (this.curSoundCh === channel) this.curSoundCh = undefined;
    });
  }

  StopSound(): void {
    if (!this.curSoundCh) return;
    this.curSoundCh.stop();
    this.curSoundCh = undefined;
    this.curPlayName = '';
  }

  OnPause(): void {
    this.isPaused = true;
    this.StopSound();
  }

  OnResume(): void {
    this.isPaused = false;
  }
}

onReset(() => {
  SoundEftMgr.isOn = () => false;
});
