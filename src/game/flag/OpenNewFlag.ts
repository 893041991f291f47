import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from './ZXFlagBase';

/** Functions that have opened and that the player has not looked at yet. */
export class OpenNewFlag extends ZXFlagBase {
  static get Ins(): OpenNewFlag {
    return singleton(this);
  }

  GetFlag(_func: number): boolean {
    later('OpenNewFlag.GetFlag');
    return false;
  }

  GetFlagArr(_functions: readonly number[]): boolean {
    later('OpenNewFlag.GetFlagArr');
    return false;
  }
}
