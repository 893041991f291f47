import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { BarrageItem } from './BarrageItem';
import type { BarrageLog } from './BarrageLog';

export class ZXBarrageMgr {
  static get Ins(): ZXBarrageMgr {
    return singleton(this);
  }

  AddItem(_item: BarrageItem): void {
    later('ZXBarrageMgr.AddItem');
  }

  AddLog(_entry: BarrageLog, _log: number): void {
    later('ZXBarrageMgr.AddLog');
  }
}
