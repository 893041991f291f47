import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class VoyageFlag extends ZXFlagBase {
  static get Ins(): VoyageFlag {
    return singleton(this);
  }

  OnInitMOrgLev(): void {
    later('VoyageFlag.OnInitMOrgLev');
  }

  OnInitTen(): void {
    later('VoyageFlag.OnInitTen');
  }

  GetFlag(): boolean {
    later('VoyageFlag.GetFlag');
    return false;
  }
}
