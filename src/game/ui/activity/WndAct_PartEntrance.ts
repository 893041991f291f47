import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { UIBase } from '#core/window/UIBase';

export class WndAct_PartEntrance {
  static get Ins(): WndAct_PartEntrance {
    return singleton(this);
  }

  CheckOpen(_func: number): boolean {
    later('WndAct_PartEntrance.CheckOpen');
    return false;
  }

  /** Shows the entrances in a list of a window. Kind 1 is the city, whose list can be folded. */
  Init(_host: UIBase, _list: string, _kind: number): void {
    later('WndAct_PartEntrance.Init');
  }
}
