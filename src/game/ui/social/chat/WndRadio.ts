import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndRadio {
  static get Ins(): WndRadio {
    return singleton(this);
  }

  SetDesc(_text: string, _kind: number): void {
    later('WndRadio.SetDesc');
  }
}

registerController('WndRadio', WndRadio);
