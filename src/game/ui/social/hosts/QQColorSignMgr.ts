import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class QQColorSignMgr {
  static get Ins(): QQColorSignMgr {
    return singleton(this);
  }

  init(): void {
    later('QQColorSignMgr.init');
  }
}
