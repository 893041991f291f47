import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class WxSubMgr {
  static get Ins(): WxSubMgr {
    return singleton(this);
  }

  UpdSubscribe(_buf: InBuffer): void {
    later('WxSubMgr.UpdSubscribe');
  }

  ParseSubInfo(_buf: InBuffer): void {
    later('WxSubMgr.ParseSubInfo');
  }

  /** Messages that the player gets; none while it is unknown. */
  get WxSubscribeList(): readonly number[] | undefined {
    later('WxSubMgr.WxSubscribeList');
    return undefined;
  }
}
