/*
 * Adds only its own `Ins` to what `ZXFlagBase` does.
 */
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from './ZXFlagBase';

export class AdventureFlag extends ZXFlagBase {
  static get Ins(): AdventureFlag {
    return singleton(this);
  }
}
