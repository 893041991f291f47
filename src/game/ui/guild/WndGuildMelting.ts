import { singleton } from '#core/host/singleton';

export class WndGuildMelting {
  static get Ins(): WndGuildMelting {
    return singleton(this);
  }

  /** The melting animation runs. */
  mIsPlay = false;
}
