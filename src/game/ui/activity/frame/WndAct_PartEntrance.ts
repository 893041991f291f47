import { later } from '#core/host/later';
import type { UIBase } from '#core/window/UIBase';

export class WndAct_PartEntrance {
  static CheckOpen(_func: number): boolean {
    later('WndAct_PartEntrance.CheckOpen');
    return false;
  }

  /** Shows the entrances in a list of a window. Kind 1 is the city, whose list can be folded. */
  Init(_host: UIBase, _list: string, _kind: number): void {
    later('WndAct_PartEntrance.Init');
  }
}
