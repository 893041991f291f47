import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

/** Both sides' fields, side by side. */
export class WndContest3v3Ready {
  static get Ins(): WndContest3v3Ready {
    return singleton(this);
  }

  Open(_target: number, _firstKind: number): void {
    later('WndContest3v3Ready.Open');
  }
}

registerController('WndContest3v3Ready', WndContest3v3Ready);
