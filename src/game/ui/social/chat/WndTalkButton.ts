import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndTalkButton {
  static get Ins(): WndTalkButton {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndTalkButton.OpenWindow');
  }
}

registerController('WndTalkButton', WndTalkButton);
