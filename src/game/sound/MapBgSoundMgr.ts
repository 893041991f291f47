import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { host } from '#platform/host/Host';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';
import { BattleMgr } from '../battle/flow/BattleMgr';
import { UserDataMgr } from '../model/UserDataMgr';
import { SoundBgMgr } from './SoundBgMgr';
import { SoundEftMgr } from './SoundEftMgr';

/** Where the player is, as far as the music is concerned. */
export enum SoundEnv {
  none = 0,
  /** Before the game is entered; silent. */
  serverChoice = 1,
  mainMap = 2,
  entrance = 3,
  /** Adventures, and battles away from the main map. */
  adventure = 4,
}

const TRACKS: Partial<Record<SoundEnv, string>> = {
  [SoundEnv.mainMap]: 'r3_mp3',
  [SoundEnv.entrance]: 'r7_mp3',
  [SoundEnv.adventure]: 'r8_mp3',
};

/** The music switch is also kept on the device, for the time before the server has told it. */
const MUSIC_KEY = 'bgMsOn';

/** Chooses the music by where the player is, and keeps both sound switches. */
export class MapBgSoundMgr {
  static get Ins(): MapBgSoundMgr {
    return singleton(this);
  }

  private readonly bgSound = new SoundBgMgr(() => this.Music_IsOn());
  private mToEnv = SoundEnv.none;
  private mEnv = SoundEnv.none;
  private mLastEnv = SoundEnv.none;
  /** Where the main map's track has stopped. */
  private bgMusicPos = 0;
  /** Begins the track that waits for another to fade out, or for the player to return. */
  private startNext?: () => void;
  private isPaused = false;
  // Not known before somebody asks.
  private isOn_Music?: boolean;
  private isOn_SoundEft?: boolean;

  Init(): void {
    SoundEftMgr.isOn = () => this.SoundEft_IsOn();
    Observer.addEventListener(Evt.gameEntered, this.EnterGame, this);
    Observer.addEventListener(Evt.battleShowStarts, this.PlayBtlSound, this);
    Observer.addEventListener(Evt.battleShowCleanedUp, this.OnBtlEnd, this);
  }

  getBgSound(): SoundBgMgr {
    return this.bgSound;
  }

  // ---- the music

  PlaySound(environment: SoundEnv): void {
    const env = environment === SoundEnv.entrance && gGameCfg.IsMiniGame ? SoundEnv.mainMap : environment;
    this.mToEnv = env;
    const track = this.GetEnvSoundName(env);
    if (!track || !this.Music_IsOn() || env === this.mEnv) return;
    this.SetEnv(env);
    this.startNext = () => {
      this.startNext = undefined;
      // The main map's track goes on where it stopped; the others begin anew.
      this.bgSound.PlaySound(track, env === SoundEnv.mainMap ? this.bgMusicPos : 0, true);
    };
    if (!this.isPaused) this.StopSound(true, this.startNext);
  }

  private GetEnvSoundName(env: SoundEnv): string | undefined {
    return env === SoundEnv.mainMap && gGameCfg.IsMiniGame ? TRACKS[SoundEnv.entrance] : TRACKS[env];
  }

  SetEnv(env: SoundEnv): void {
    this.mLastEnv = this.mEnv;
    this.mEnv = env;
    this.startNext = undefined;
  }

  StopSound(fadeOut = false, stopped?: () => void, owner?: unknown): void {
    this.bgSound.StopSound(fadeOut, () => {
      if (this.mLastEnv === SoundEnv.mainMap) this.bgMusicPos = this.bgSound.GetStopPosition();
      stopped?.call(owner);
    });
  }

  PlayLastSound(): void {
    this.PlaySound(this.mLastEnv || SoundEnv.mainMap);
  }

  /** Call when something brings music of its own. */
  Stop(): void {
    this.SetEnv(this.mEnv);
    this.bgSound.StopSound(true);
  }

  // ---- what happens in the game

  private EnterGame(): void {
    this.Music_Switch(!UserDataMgr.Ins.GetData(UserData.musicOff));
    this.SoundEft_Switch(!UserDataMgr.Ins.GetData(UserData.soundsOff));
    this.PlaySound(SoundEnv.mainMap);
  }

  private PlayBtlSound(): void {
    if (!gGameCfg.soundOn || BattleMgr.Ins.GetBtlMap()?.sk_activity_type === MapType.mainLine) return;
    this.PlaySound(SoundEnv.adventure);
  }

  private OnBtlEnd(): void {
    this.PlaySound(this.mToEnv === SoundEnv.adventure ? SoundEnv.mainMap : this.mToEnv);
  }

  ReloginClearData(): void {
    this.SetEnv(SoundEnv.none);
    this.StopSound();
    this.PlaySound(SoundEnv.serverChoice);
  }

  OnPause(): void {
    this.isPaused = true;
    if (this.isOn_Music) this.bgSound.StopSound();
    if (this.isOn_SoundEft) Observer.dispatchEvent(Evt.soundsPause);
  }

  OnResume(): void {
    this.isPaused = false;
    // The pause may have cut a change of tracks short.
    if (this.startNext) this.StopSound(false, this.startNext);
    // After a relogin there is a last track, but the login is silent.
    else if (this.isOn_Music && this.mEnv) this.bgSound.ContinueSound();
    if (this.isOn_SoundEft) Observer.dispatchEvent(Evt.soundsResume);
  }

  // ---- the switches

  Music_IsOn(): boolean {
    if (!BattleMgr.Ins.IsLoginEnd()) this.isOn_Music ??= wasMusicOn();
    return (this.isOn_Music ??= !UserDataMgr.Ins.GetData(UserData.musicOff));
  }

  Music_Switch(on: boolean): void {
    UserDataMgr.Ins.SetData(UserData.musicOff, on ? 0 : 1);
    keepMusicOn(on);
    this.isOn_Music = on;
    if (on) {
      if (this.mToEnv) this.PlaySound(this.mToEnv);
    } else {
      this.SetEnv(SoundEnv.none);
      this.StopSound();
    }
  }

  SoundEft_IsOn(): boolean {
    return gGameCfg.soundOn && (this.isOn_SoundEft ??= !UserDataMgr.Ins.GetData(UserData.soundsOff));
  }

  SoundEft_Switch(on: boolean): void {
    if (!gGameCfg.soundOn) return;
    UserDataMgr.Ins.SetData(UserData.soundsOff, on ? 0 : 1);
    this.isOn_SoundEft = on;
  }
}

function wasMusicOn(): boolean {
  try {
    return host.storage.get(MUSIC_KEY) !== '0';
  } catch {
    return false;
  }
}

function keepMusicOn(on: boolean): void {
  try {
    host.storage.set(MUSIC_KEY, on ? '1' : '0');
  } catch {
    // The server knows it.
  }
}
