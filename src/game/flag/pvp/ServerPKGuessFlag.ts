import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class ServerPKGuessFlag extends ZXFlagBase {
  static get Ins(): ServerPKGuessFlag {
    return singleton(this);
  }

  GetFlag(): boolean {
    later('ServerPKGuessFlag.GetFlag');
    return false;
  }
}
