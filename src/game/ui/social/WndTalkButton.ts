import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndTalkButton {
  static get Ins(): WndTalkButton {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndTalkButton.OpenWindow');
  }
}
