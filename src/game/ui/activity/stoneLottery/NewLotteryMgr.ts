import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import type { InBuffer } from '#wire/InBuffer';

export class NewLotteryMgr {
  static get Ins(): NewLotteryMgr {
    return singleton(this);
  }

  parsePkgInfo(_buf: InBuffer): void {
    later('NewLotteryMgr.parsePkgInfo');
  }

  AddItem(_items: readonly ItemBase[], _clear: boolean): void {
    later('NewLotteryMgr.AddItem');
  }
}
