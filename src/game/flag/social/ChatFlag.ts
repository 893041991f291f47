import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class ChatFlag extends ZXFlagBase {
  static get Ins(): ChatFlag {
    return singleton(this);
  }
}
