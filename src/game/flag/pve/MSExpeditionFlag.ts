import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class MSExpeditionFlag extends ZXFlagBase {
  static get Ins(): MSExpeditionFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('MSExpeditionFlag.DoUpdate');
  }

  GetAll(): boolean {
    later('MSExpeditionFlag.GetAll');
    return false;
  }
}
