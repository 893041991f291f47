import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class ZxRussianGoodInfoMgr {
  static get Ins(): ZxRussianGoodInfoMgr {
    return singleton(this);
  }

  ReqRussianGoodsInfo(): void {
    later('ZxRussianGoodInfoMgr.ReqRussianGoodsInfo');
  }
}
