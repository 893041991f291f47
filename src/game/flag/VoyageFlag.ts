import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class VoyageFlag {
  static get Ins(): VoyageFlag {
    return singleton(this);
  }

  OnInitMOrgLev(): void {
    later('VoyageFlag.OnInitMOrgLev');
  }

  OnInitTen(): void {
    later('VoyageFlag.OnInitTen');
  }
}
