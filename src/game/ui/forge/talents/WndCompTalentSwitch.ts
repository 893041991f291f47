import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndCompTalentSwitch {
  static get Ins(): WndCompTalentSwitch {
    return singleton(this);
  }

  /** Whether the player is free to go; else he is asked first. */
  OnCheckSwapEnd(_leave: () => void, _then?: () => void): boolean {
    later('WndCompTalentSwitch.OnCheckSwapEnd');
    return true;
  }
}

registerController('WndCompTalentSwitch', WndCompTalentSwitch);
