import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndRadio {
  static get Ins(): WndRadio {
    return singleton(this);
  }

  SetDesc(_text: string, _kind: number): void {
    later('WndRadio.SetDesc');
  }
}
