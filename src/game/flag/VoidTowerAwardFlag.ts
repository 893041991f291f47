import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { ZXFlagBase } from './ZXFlagBase';

export class VoidTowerAwardFlag extends ZXFlagBase {
  static get Ins(): VoidTowerAwardFlag {
    return singleton(this);
  }

  get FlagAll(): boolean {
    later('VoidTowerAwardFlag.FlagAll');
    return false;
  }

  /** The reward that the tower shows next. */
  GetShowAchi(): s_achieve_item | undefined {
    later('VoidTowerAwardFlag.GetShowAchi');
    return undefined;
  }
}
