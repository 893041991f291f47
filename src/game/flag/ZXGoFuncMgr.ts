import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class ZXGoFuncMgr {
  static get Ins(): ZXGoFuncMgr {
    return singleton(this);
  }

  OnGoFunc(_func: number): void {
    later('ZXGoFuncMgr.OnGoFunc');
  }

  SetNotShowPayWays(_functions: readonly number[]): void {
    later('ZXGoFuncMgr.SetNotShowPayWays');
  }
}
