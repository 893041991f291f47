import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class FriendFlag extends ZXFlagBase {
  static get Ins(): FriendFlag {
    return singleton(this);
  }

  Notify(): void {
    later('FriendFlag.Notify');
  }

  get AllFlag(): boolean {
    later('FriendFlag.AllFlag');
    return false;
  }
}
