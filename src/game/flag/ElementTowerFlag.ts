/*
 * Replaces the update of `ZXFlagBase` with a call of `later`, without calling the base.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from './ZXFlagBase';

export class ElementTowerFlag extends ZXFlagBase {
  static get Ins(): ElementTowerFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('ElementTowerFlag.DoUpdate');
  }
}
