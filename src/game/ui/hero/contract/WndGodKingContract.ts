import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndGodKingContract {
  static get Ins(): WndGodKingContract {
    return singleton(this);
  }

  /** An achievement is being claimed. */
  mGetAchi = false;
}

registerController('WndGodKingContract', WndGodKingContract);
