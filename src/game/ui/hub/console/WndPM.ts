import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndPM {
  static get Ins(): WndPM {
    return singleton(this);
  }

  TogglePMWnd(_mode?: number): void {
    later('WndPM.TogglePMWnd');
  }

  PreviousCmd(): void {
    later('WndPM.PreviousCmd');
  }

  NextCmd(): void {
    later('WndPM.NextCmd');
  }
}

registerController('WndPM', WndPM);
