import { singleton } from '#core/host/singleton';
import { Late, SoundEftMgr } from './SoundEftMgr';

/** The voices of heroes. */
export class CardSoundEftMgr extends SoundEftMgr {
  static get Ins(): CardSoundEftMgr {
    return singleton(this);
  }

  constructor() {
    super(Late.ifLatest);
  }
}
