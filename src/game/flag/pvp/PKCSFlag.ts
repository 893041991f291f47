import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class PKCSFlag extends ZXFlagBase {
  static get Ins(): PKCSFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('PKCSFlag.DoUpdate');
  }

  get FlagOut(): boolean {
    later('PKCSFlag.FlagOut');
    return false;
  }

  Notify(): void {
    later('PKCSFlag.Notify');
  }
}
