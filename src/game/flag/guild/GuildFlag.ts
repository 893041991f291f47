import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class GuildFlag extends ZXFlagBase {
  static get Ins(): GuildFlag {
    return singleton(this);
  }

  Notify(): void {
    later('GuildFlag.Notify');
  }

  get FlagCache(): boolean {
    later('GuildFlag.FlagCache');
    return false;
  }
}
