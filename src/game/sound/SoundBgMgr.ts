import { gGameCfg } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { DataAsyncMgr, type IDataAsync } from '#core/res/DataAsyncMgr';
import { resources } from '#platform/resource/ResourceManager';
import { Sound, type SoundChannel } from '#platform/sound/Sound';
import { Tween } from '#platform/tween/Tween';
import { ZX_GLOBAL } from '../data/ZX_GLOBAL';

const FADE_IN_FROM = 0.3;
const FADE_OUT_MS = 300;

/** One track of background music: it can fade, stop, and go on later where it stopped. */
export class SoundBgMgr implements IDataAsync {
  curPlayName = '';
  private curSound?: Sound;
  private soundChannel?: SoundChannel;
  /** Where the track has stopped, or is to begin. */
  private stopPosition = 0;
  private playTw = false;
  private lastPlayName = '';

  /** `isOn` tells whether the player wants music. */
  constructor(private readonly isOn: () => boolean) {}

  PlaySound(key: string, start = 0, fadeIn = false): void {
    if (!this.isOn() || key === this.curPlayName) return;
    this.curPlayName = this.lastPlayName = key;
    this.stopPosition = start;
    this.playTw = fadeIn && !gGameCfg.IsMiniGame;
    const sound = resources.get(key);
    if (sound instanceof Sound) this.begin(sound);
    else DataAsyncMgr.Ins.GetRes(key, this);
  }

  OnRCLoadedAsync(sound: unknown, key: string): void {
    if (this.isOn() && sound instanceof Sound && key === this.curPlayName && sound !== this.curSound) this.begin(sound);
  }

  private begin(sound: Sound): void {
    if (this.soundChannel) Tween.removeTweens(this.soundChannel);
    this.curSound = sound;
    try {
      // Also when it is taken up in its middle, the track plays without end. Beginning it anew at its end would leave a gap.
      this.soundChannel = sound.playMusic(this.stopPosition);
      if (this.playTw) this.PlayVolumeLiner();
    } catch (error) {
      log.Print(`mapsound error: ${error}`);
    }
  }

  PlayVolumeLiner(): void {
    const { soundChannel } = this;
    if (!soundChannel) return;
    soundChannel.volume = FADE_IN_FROM;
    Tween.get(soundChannel).to({ volume: 1 }, ZX_GLOBAL.MAP_BG_VOLUME_TIME);
  }

  StopSound(fadeOut = false, stopped?: () => void, owner?: unknown): void {
    const channel = this.soundChannel;
    if (channel) {
      this.stopPosition = channel.position;
      Tween.removeTweens(channel);
    }
    const end = () => {
      channel?.stop();
      this.soundChannel = this.curSound = undefined;
      this.curPlayName = '';
      stopped?.call(owner);
    };
    if (channel && fadeOut && !gGameCfg.IsMiniGame) Tween.get(channel).to({ volume: 0 }, FADE_OUT_MS).call(end);
    else end();
  }

  /** Takes up the last track where it stopped. False when there is none, or when it is playing. */
  ContinueSound(): boolean {
    if (!this.lastPlayName || this.lastPlayName === this.curPlayName) return false;
    this.PlaySound(this.lastPlayName, this.stopPosition);
    return true;
  }

  /** Whether a track has been asked for in this run. */
  CheckPlayOnce(): boolean {
    return !!this.lastPlayName;
  }

  GetStopPosition(): number {
    return this.stopPosition;
  }

  SetStopPosition(position: number): void {
    this.stopPosition = position;
  }
}
