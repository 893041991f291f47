import { singleton } from '#core/host/singleton';
import { Late, SoundEftMgr } from './SoundEftMgr';

/** Sounds that belong to effects of the interface. */
const EFFECT_SOUNDS: Record<string, string | undefined> = { duanzao2: 'button_dz_mp3' };

/** The sounds of windows and buttons. */
export class UISoundEftMgr extends SoundEftMgr {
  static get Ins(): UISoundEftMgr {
    return singleton(this);
  }

  constructor() {
    super(Late.dropped);
  }

  PlayEffectSound(effect: string): void {
    const sound = EFFECT_SOUNDS[effect];
    if (sound) this.PlayEft(sound);
  }
}
