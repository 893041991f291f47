import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

/** Both sides' fields, side by side. */
export class WndContest5v5Ready {
  static get Ins(): WndContest5v5Ready {
    return singleton(this);
  }

  Open(_target: number, _firstKind: number): void {
    later('WndContest5v5Ready.Open');
  }
}

registerController('WndContest5v5Ready', WndContest5v5Ready);
