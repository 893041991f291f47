import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndAct_PartEntrance {
  static get Ins(): WndAct_PartEntrance {
    return singleton(this);
  }

  CheckOpen(_func: number): boolean {
    later('WndAct_PartEntrance.CheckOpen');
    return false;
  }
}
