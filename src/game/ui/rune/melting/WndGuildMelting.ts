import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndGuildMelting {
  static get Ins(): WndGuildMelting {
    return singleton(this);
  }

  /** The melting animation runs. */
  mIsPlay = false;
}

registerController('WndGuildMelting', WndGuildMelting);
