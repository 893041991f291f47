import { singleton } from '#core/host/singleton';
import { Late, SoundEftMgr } from './SoundEftMgr';

/** Sounds of the interface that may sound at the same time. */
export class UISoundNotStopEftMgr extends SoundEftMgr {
  static get Ins(): UISoundNotStopEftMgr {
    return singleton(this);
  }

  constructor() {
    super(Late.dropped, false);
  }
}
